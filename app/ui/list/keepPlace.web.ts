import { createElement } from 'react';
import { type ScrollViewProps, VirtualizedList, type VirtualizedListProps } from 'react-native';
import { PlaceKeeper } from '@/ui/list/PlaceKeeper';

/*
 * Browsers don't support `maintainVisibleContentPosition`. Their own scroll anchoring fails at the start of a list, and when
 * the list removes the row that should stay in place. So this file does two things: the scroll position follows the rows, and
 * the list still renders the same rows when new ones appear before them.
 */

const keepingPlace = (isChat: boolean) => ({
  renderScrollComponent: (props: ScrollViewProps & { ListHeaderComponent?: unknown }) =>
    createElement(PlaceKeeper, { ...props, isChat, hasHeader: !!props.ListHeaderComponent }),
});

export const keepPlace = keepingPlace(false);
export const keepPlaceInChat = keepingPlace(true);
export const keepPlaceInFeed = keepPlaceInChat;

/** The internal state of React Native's list. The list renders the rows from `first` to `last`, counted from the start. */
type Drawn = {
  cellsAroundViewport: { first: number; last: number };
  renderMask: { numCells: () => number };
  firstKey?: string;
  /**
   * The number of all rows at the last update, rendered or not. It is stored because `renderMask` may already include newer
   * rows.
   */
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
    /** Updated by the browser's scroll events. `timestamp` is 0 until the first one. */
    _scrollMetrics: { timestamp: number; contentLength: number; visibleLength: number };
    componentDidUpdate: (before: Pick<ListProps, 'data'>, ...rest: unknown[]) => void;
    _adjustCellsAroundViewport: (props: object, cells: Drawn['cellsAroundViewport']) => Drawn['cellsAroundViewport'];
    _maybeCallOnEdgeReached: () => void;
    hasOpened?: boolean;
  };
};

const keyAt = ({ data, getItem, keyExtractor }: ListProps, index: number) => keyExtractor(getItem(data, index), index);

/** Returns how many rows were added before the first rendered one. */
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
  // Also renders the rows that were added at the start, because their height is needed. `numCells` must return the old number
  // of rows: the list updates its rendered rows only if this number has changed.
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
 * Checks again whether the list has reached its end. `onEndReached` is called only after the last row was rendered. If the row
 * heights are known, the user can be at the end before that, and no other event would repeat the check. On phones React Native
 * does the same. After new rows arrive, their layout triggers the check.
 */
const didUpdate = List.prototype.componentDidUpdate;
List.prototype.componentDidUpdate = function (before, ...rest) {
  didUpdate.call(this, before, ...rest);
  const { data, getItemLayout } = this.props;
  if (getItemLayout && data === before.data) this._maybeCallOnEdgeReached();
};

/*
 * A list that opens further down renders the rows there and waits until it has scrolled to them. The browser reports that a
 * frame later or more. Back at its start, the list would wait again and render no rows. On phones it waits only once, so this
 * does the same.
 */
const adjust = List.prototype._adjustCellsAroundViewport;
List.prototype._adjustCellsAroundViewport = function (props, cells) {
  const { timestamp, contentLength, visibleLength } = this._scrollMetrics;
  const hasNowhereToScroll = contentLength > 0 && contentLength <= visibleLength;
  this.hasOpened ||= timestamp > 0 || hasNowhereToScroll;
  return adjust.call(this, this.hasOpened ? { ...props, initialScrollIndex: 0 } : props, cells);
};
