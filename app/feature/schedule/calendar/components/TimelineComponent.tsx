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
  /** Reveals what can be done with an item, or hides it again. One item at a time shows it. */
  setItemMenuState: (isOpen?: boolean, items?: readonly ItemKey[]) => void;
};

type Props = {
  data: CalendarRow[];
  /** The row that the list opens on. */
  initialIndex?: number;
  /** When it changes, the rows go back to the order of `data`. */
  forceReload: number;
  onMovedItem: (row: Item, newDate: string) => void;
  onStartReached: () => void;
  onEndReached: () => void;
  onItemClick: (row: CalendarRow) => void;
  onDeleteItem: (row: Item) => void;
  onCompleteItem: (row: Item) => void;
  /** An item was swiped to the left, and shows what can be done with it. */
  onSwipeLeft?: (row: Item) => void;
  /** Tells where on the window a hint can point at. */
  onGuideShow?: (target: GuideTarget) => void;
  refreshing: boolean;
  refreshingUp: boolean;
  refreshingDown: boolean;
  /** Items can't be dragged. */
  disableMove?: boolean;
  /** The room at both sides of a row. */
  insets?: number;
  /** A day can be pressed to add something to it. */
  isAddingAllowed: boolean;
  allowManageAppointments: boolean;
  isTrainer: boolean;
  ref?: Ref<TimelineHandle>;
};

/** An item is known by its kind and its id together. */
const keyOf = ({ type, id }: { type: string; id: number | string }) => `${type} ${id}`;

/** With it the rows aren't drawn again when the list is, as long as what they are given stays the same. */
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
  // A row that can't be dragged is held in vain. It mustn't open when it is let go.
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

/** At the end of the list, for the add button. */
const ROOM = 96;

/** Long enough for the list to have come to its first day. */
const GUIDE_DELAY = 800;

/** The days of a calendar with their items, one below the other. */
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

  /** The order after a drag. It holds until the calendar has other rows, or wants these back. */
  const [dragged, setDragged] = useState<{ data: CalendarRow[]; forceReload: number; rows: CalendarRow[] }>();
  const rows = dragged?.data === data && dragged.forceReload === forceReload ? dragged.rows : data;

  const showGuides = useEffectEvent(() => {
    const point = (guide: GuideName, target: View | null) =>
      measurePlace(target, (triggerLayout) => onGuideShow?.({ guide, triggerLayout }));
    if (isAddingAllowed) point(GUIDE_TIMELINE_FIRST_ENTER, today.current);
    point(GUIDE_TIMELINE_ITEM, firstItem.current);
  });
  const isEmpty = rows.every(({ type }) => type === 'header');
  // Grey rows are nothing to point at.
  const isFirstLoad = isEmpty && refreshing;
  useEffect(() => {
    if (isFirstLoad) return;
    const timer = setTimeout(() => showGuides(), GUIDE_DELAY);
    return () => clearTimeout(timer);
  }, [isFirstLoad]);

  // A list can't open on a day as long as what follows it doesn't fill the window, as on tablets before more has come.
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
    // Within a day the order is the plan's, so the row goes back.
    if (row.type === 'header' || !day || day.date === row.date) return;
    setDragged({ data, forceReload, rows: updateHeaderItems(moved) });
    onMovedItem(row, day.date);
  };

  const isLoading = refreshing || refreshingUp || refreshingDown;

  /** The days beyond which more were asked for. */
  const [asked, setAsked] = useState<CalendarRow[]>();
  const ask = (load: () => void) => {
    setAsked(data);
    load();
  };
  // More days are loaded a screen ahead. Where they didn't come, a short way back and forth at the edge asks again.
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
