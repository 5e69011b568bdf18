import { createElement } from 'react';
import { type ScrollViewProps, VirtualizedList, type VirtualizedListProps } from 'react-native';
import { PlaceKeeper } from '@/ui/list/PlaceKeeper';

/*
 * Browsers have no `maintainVisibleContentPosition`, and their own scroll anchoring fails at the start of a list and
 * wherever the list takes away the rows that it should hold on to. So two things are done here: the scroll position
 * follows the rows, and the list goes on drawing the same ones when others come before them.
 */

const keepingPlace = (isChat: boolean) => ({
  renderScrollComponent: (props: ScrollViewProps & { ListHeaderComponent?: unknown }) =>
    createElement(PlaceKeeper, { ...props, isChat, hasHeader: !!props.ListHeaderComponent }),
});

export const keepPlace = keepingPlace(false);
export const keepPlaceInChat = keepingPlace(true);
export const keepPlaceInFeed = keepPlaceInChat;

/** The list draws its rows from `first` to `last`, counted from its start. */
type Drawn = {
  cellsAroundViewport: { first: number; last: number };
  renderMask: { numCells: () => number };
  firstKey?: string;
  /** Of all rows, drawn or not. The list's own count may be ahead: it can look at its rows while new ones come. */
  count?: number;
};
type ListProps = Required<Pick<VirtualizedListProps<unknown>, 'data' | 'getItem' | 'getItemCount' | 'keyExtractor'>> & {
  renderScrollComponent?: unknown;
  getItemLayout?: unknown;
};
type ListClass = {
  getDerivedStateFromProps: (props: ListProps, drawn: Drawn) => Drawn;
  prototype: {
    props: Pick<ListProps, 'data' | 'getItemLayout'>;
    /** Told by the browser when the list is scrolled. Until then there is no time. */
    _scrollMetrics: { timestamp: number; contentLength: number; visibleLength: number };
    componentDidUpdate: (before: Pick<ListProps, 'data'>, ...rest: unknown[]) => void;
    _adjustCellsAroundViewport: (props: object, cells: Drawn['cellsAroundViewport']) => Drawn['cellsAroundViewport'];
    _maybeCallOnEdgeReached: () => void;
    hasOpened?: boolean;
  };
};

const keyAt = ({ data, getItem, keyExtractor }: ListProps, index: number) => keyExtractor(getItem(data, index), index);

/** How many rows have come before the first one that is drawn. */
const countRowsBefore = (props: ListProps, { cellsAroundViewport: { first }, firstKey, count: before = 0 }: Drawn) => {
  const count = props.getItemCount(props.data);
  if (firstKey === undefined || count <= before) return 0;
  for (let index = first; index < count; index += 1) {
    if (keyAt(props, index) === firstKey) return index - first;
  }
  return 0;
};

const List = VirtualizedList as unknown as ListClass;
const deriveState = List.getDerivedStateFromProps;
List.getDerivedStateFromProps = (props, drawn) => {
  const { renderScrollComponent, data, getItemCount } = props;
  const keeps = [keepPlace, keepPlaceInChat].some((kept) => kept.renderScrollComponent === renderScrollComponent);
  if (!keeps) return deriveState(props, drawn);
  const count = getItemCount(data);
  const { first, last } = drawn.cellsAroundViewport;
  const added = countRowsBefore(props, drawn);
  // Those that came are drawn too, so that their height is known. With the old count the list looks which to draw.
  const grown = {
    ...drawn,
    cellsAroundViewport: { first, last: last + added },
    renderMask: { numCells: () => count - added },
  };
  const next = deriveState(props, added ? grown : drawn);
  const start = next.cellsAroundViewport.first;
  return { ...next, count, firstKey: start < count ? keyAt(props, start) : undefined };
};

/*
 * A list is at its edge once the last row there is drawn. Where heights are known one can be there before that, and then
 * nothing else tells the list to look again. The phones' own list does the same. With new rows it waits for their layout.
 */
const didUpdate = List.prototype.componentDidUpdate;
List.prototype.componentDidUpdate = function (before, ...rest) {
  didUpdate.call(this, before, ...rest);
  const { data, getItemLayout } = this.props;
  if (getItemLayout && data === before.data) this._maybeCallOnEdgeReached();
};

/*
 * A list that opens further down draws the rows there and waits until it has scrolled to them, which the browser tells a
 * frame later or more. Back at its start it would wait again, and draw no rows. On phones it waits once.
 */
const adjust = List.prototype._adjustCellsAroundViewport;
List.prototype._adjustCellsAroundViewport = function (props, cells) {
  const { timestamp, contentLength, visibleLength } = this._scrollMetrics;
  const hasNowhereToScroll = contentLength > 0 && contentLength <= visibleLength;
  this.hasOpened ||= timestamp > 0 || hasNowhereToScroll;
  return adjust.call(this, this.hasOpened ? { ...props, initialScrollIndex: 0 } : props, cells);
};
