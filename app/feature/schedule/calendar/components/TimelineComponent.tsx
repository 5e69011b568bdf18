import { type Ref, useCallback, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { useWindowDimensions, type View } from 'react-native';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { DayRow } from '@/feature/schedule/calendar/components/DayRow';
import { ItemRow } from '@/feature/schedule/calendar/components/ItemRow';
import { getItemLayout } from '@/feature/schedule/calendar/components/rowLayout';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import { updateHeaderItems } from '@/feature/schedule/calendar/rows/builder';
import type { CalendarRow, ItemRow as Item } from '@/feature/schedule/calendar/rows/types';
import { CalendarItemType, type ItemKey } from '@/feature/schedule/calendar/types';
import { measurePlace } from '@/platform/measuring/measurePlace';
import type { GuideConfig, GuideName } from '@/ui/guide/types/guide';
import { GUIDE_TIMELINE_FIRST_ENTER, GUIDE_TIMELINE_ITEM } from '@/ui/guide/types/names';
import { ReorderList } from '@/ui/list/draggable/ReorderList';
import { keepPlace } from '@/ui/list/keepPlace';
import { closeOpenRow } from '@/ui/list/openRow';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';
import type { FlatList } from '@/ui/screen/FlatList';

export type GuideTarget = { guide: GuideName; triggerLayout: GuideConfig['triggerLayout'] };
export type TimelineHandle = {
  scrollToIndex: (index: number, animated: boolean) => void;
  /** Closes the actions that are open behind a row. If `isOpen` is true, then opens those of the given items. */
  setItemMenuState: (isOpen?: boolean, items?: readonly ItemKey[]) => void;
};

type Props = {
  data: CalendarRow[];
  /** The row that the list first scrolls to. */
  initialIndex?: number;
  /** A new value resets the rows to the order of `data`. */
  forceReload: number;
  onMovedItem: (row: Item, newDate: string) => void;
  onStartReached: () => void;
  onEndReached: () => void;
  onItemClick: (row: CalendarRow) => void;
  onDeleteItem: (row: Item) => void;
  onCompleteItem: (row: Item) => void;
  /** Called when the user swipes an item to the left and its actions appear. */
  onSwipeLeft?: (row: Item) => void;
  /** Called with the position of an element that a hint can point at. */
  onGuideShow?: (target: GuideTarget) => void;
  refreshing: boolean;
  refreshingUp: boolean;
  refreshingDown: boolean;
  /** True to disable dragging. */
  disableMove?: boolean;
  /** The horizontal padding of a row. */
  insets?: number;
  /** True if a press on a day adds something to it. */
  isAddingAllowed: boolean;
  allowManageAppointments: boolean;
  isTrainer: boolean;
  ref?: Ref<TimelineHandle>;
};

/** Ids are unique only within an item type, so the key needs both. */
const keyOf = ({ type, id }: { type: string; id: number | string }) => `${type} ${id}`;

/**
 * Returns a callback that never changes its identity and calls the latest version. This way memoized rows don't render again
 * with the list.
 */
const useStable = <Args extends unknown[]>(callback?: (...args: Args) => void) => {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current?.(...args), []);
};

type Menus = Map<string, SwipeableMethods>;
type ItemCellProps = Omit<Parameters<typeof ItemRow>[0], 'onLongPress' | 'menu'> & { drag?: () => void; menus: Menus };
const ItemCell = ({ drag, menus, ...rest }: ItemCellProps) => {
  // The row needs a handler for long presses even if it can't be dragged. Without one, the end of a long press would
  // open the item.
  const pickUp = useStable(drag);
  const key = keyOf(rest.row);
  const register = useCallback(
    (menu: SwipeableMethods) => {
      menus.set(key, menu);
      return () => {
        menus.delete(key);
      };
    },
    [menus, key],
  );
  return <ItemRow {...rest} menu={register} onLongPress={pickUp} />;
};

/** The space at the end of the list for the add button, in points. */
const ROOM = 96;

/** How long the hints wait until the list has scrolled to its first day, in milliseconds. */
const GUIDE_DELAY = 800;

/** The days of a calendar with their items, in one list. */
export const TimelineComponent = ({
  data,
  initialIndex = -1,
  forceReload,
  onMovedItem,
  onStartReached,
  onEndReached,
  onItemClick,
  onDeleteItem,
  onCompleteItem,
  onSwipeLeft,
  onGuideShow,
  refreshing,
  refreshingUp,
  refreshingDown,
  disableMove = false,
  insets = 16,
  isAddingAllowed,
  allowManageAppointments,
  isTrainer,
  ref,
}: Props) => {
  const { height } = useWindowDimensions();
  const list = useRef<FlatList<CalendarRow>>(null);
  const today = useRef<View>(null);
  const firstItem = useRef<View>(null);
  const [menus] = useState((): Menus => new Map());
  useImperativeHandle(ref, () => ({
    scrollToIndex: (index, animated) => list.current?.scrollToIndex({ index, animated }),
    setItemMenuState(isOpen = false, items = []) {
      closeOpenRow();
      if (isOpen) for (const item of items) menus.get(keyOf(item))?.openRight();
    },
  }));

  /** The order of the rows after a drag. It is valid until `data` or `forceReload` changes. */
  const [dragged, setDragged] = useState<{ data: CalendarRow[]; forceReload: number; rows: CalendarRow[] }>();
  const rows = dragged?.data === data && dragged.forceReload === forceReload ? dragged.rows : data;

  const showGuides = useEffectEvent(() => {
    const point = (guide: GuideName, target: View | null) =>
      measurePlace(target, (triggerLayout) => onGuideShow?.({ guide, triggerLayout }));
    if (isAddingAllowed) point(GUIDE_TIMELINE_FIRST_ENTER, today.current);
    point(GUIDE_TIMELINE_ITEM, firstItem.current);
  });
  const isEmpty = rows.every(({ type }) => type === 'header');
  // During the first load, the list shows placeholders, so there are no rows that the hints can point at.
  const isFirstLoad = isEmpty && refreshing;
  useEffect(() => {
    if (isFirstLoad) return;
    const timer = setTimeout(() => showGuides(), GUIDE_DELAY);
    return () => clearTimeout(timer);
  }, [isFirstLoad]);

  // A list can scroll to a day only if the rows after it fill the window. On tablets they may not, so add the missing height at
  // the end.
  const [firstDay] = useState(data[initialIndex]?.date);
  const opened = rows.findIndex(({ date }) => date === firstDay);
  const end = getItemLayout(rows, rows.length - 1);
  const fromOpened = end.offset + end.length - getItemLayout(rows, opened).offset;
  const room = opened < 0 ? ROOM : Math.max(ROOM, height - fromOpened);

  const press = useStable(onItemClick);
  const complete = useStable(onCompleteItem);
  const remove = useStable(onDeleteItem);
  const swipe = useStable(onSwipeLeft);

  const canMove = (row: Item) => {
    if (disableMove) return false;
    if (row.type !== CalendarItemType.Appointment) return Boolean(kindOf(row.type)?.move);
    return isTrainer && allowManageAppointments && row.detail.allowMove === true;
  };
  const move = (moved: CalendarRow[], { to }: { to: number }) => {
    const row = moved[to];
    const day = moved.slice(0, to).findLast(({ type }) => type === 'header');
    // The user can't change the order within a day. So a row that is dropped on its own day returns to its place.
    if (row.type === 'header' || !day || day.date === row.date) return;
    setDragged({ data, forceReload, rows: updateHeaderItems(moved) });
    onMovedItem(row, day.date);
  };

  const isLoading = refreshing || refreshingUp || refreshingDown;

  /** The value of `data` when more days were last requested. If `data` is different now, these days have arrived. */
  const [asked, setAsked] = useState<CalendarRow[]>();
  const ask = (load: () => void) => {
    setAsked(data);
    load();
  };
  // Load more days when the user is one screen away from the end of the list. If these days don't arrive, the user has to
  // scroll closer to the end to request them again.
  const edge = asked === data ? 0.05 : 1;

  return (
    <ProgressLayoutWithChildren
      isEmpty={isEmpty}
      refreshing={refreshing}
      refreshingDown={refreshingDown}
      refreshingUp={refreshingUp}
    >
      <ReorderList
        {...keepPlace}
        contentContainerStyle={{ paddingBottom: room }}
        data={rows}
        fixedRows={1}
        getItemLayout={getItemLayout}
        initialNumToRender={14}
        initialScrollIndex={Math.max(0, initialIndex)}
        keyExtractor={keyOf}
        onEndReached={isLoading ? undefined : () => ask(onEndReached)}
        onEndReachedThreshold={edge}
        onMove={move}
        onStartReached={isLoading ? undefined : () => ask(onStartReached)}
        onStartReachedThreshold={edge}
        ref={list}
        renderItem={({ item, index, drag }) =>
          item.type === 'header' ? (
            <DayRow
              insets={insets}
              onPress={isAddingAllowed ? press : undefined}
              ref={item.isToday ? today : undefined}
              row={item}
            />
          ) : (
            <ItemCell
              drag={canMove(item) ? drag : undefined}
              insets={insets}
              menus={menus}
              onComplete={complete}
              onDelete={remove}
              onPress={press}
              onSwipeLeft={swipe}
              ref={index === initialIndex + 1 ? firstItem : undefined}
              row={item}
            />
          )
        }
      />
    </ProgressLayoutWithChildren>
  );
};
