import { type Ref, useCallback, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type FlatList, StyleSheet, type View } from 'react-native';
import { DayRow } from '@/feature/calendar/components/DayRow';
import { ItemRow } from '@/feature/calendar/components/ItemRow';
import { getItemLayout } from '@/feature/calendar/components/rowLayout';
import { updateHeaderItems } from '@/feature/calendar/rows/builder';
import type { CalendarRow, ItemRow as Item } from '@/feature/calendar/rows/types';
import { CalendarItemType } from '@/feature/calendar/types';
import { ReorderList } from '@/ui/draggableSectionList/ReorderList';
import type { GuideConfig, GuideName } from '@/ui/guide/types/guide';
import { GUIDE_TIMELINE_FIRST_ENTER, GUIDE_TIMELINE_ITEM } from '@/ui/guide/types/names';
import { keepPlace } from '@/ui/list/keepPlace';
import { ProgressLayoutWithChildren } from '@/ui/loading/ProgressLayoutWithChildren';

export type GuideTarget = { guide: GuideName; triggerLayout: GuideConfig['triggerLayout'] };
export type TimelineHandle = { scrollToIndex: (index: number, animated: boolean) => void };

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
  /** Tells where on the window a hint can point at. */
  onGuideShow?: (target: GuideTarget) => void;
  refreshing: boolean;
  refreshingUp: boolean;
  refreshingDown: boolean;
  /** A day can be pressed to add something to it. */
  isAddingAllowed: boolean;
  allowManageAppointments: boolean;
  isTrainer: boolean;
  ref?: Ref<TimelineHandle>;
};

/** An item is known by its kind and its id together. */
const keyOf = ({ type, id }: CalendarRow) => `${type} ${id}`;

/** Habits follow their own schedule, and a day's meals are of that day. */
const STAYING: readonly string[] = [CalendarItemType.Habit, CalendarItemType.Nutrition];

/** The list draws itself again as it is scrolled. Its rows don't, as long as what they are given stays the same. */
const useStable = <Args extends unknown[]>(callback?: (...args: Args) => void) => {
  const latest = useRef(callback);
  useEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current?.(...args), []);
};

type ItemCellProps = Omit<Parameters<typeof ItemRow>[0], 'onLongPress'> & { drag?: () => void };
const ItemCell = ({ drag, ...rest }: ItemCellProps) => {
  // A row that can't be dragged is held in vain. It mustn't open when it is let go.
  const pickUp = useStable(drag);
  return <ItemRow {...rest} onLongPress={pickUp} />;
};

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
  onGuideShow,
  refreshing,
  refreshingUp,
  refreshingDown,
  isAddingAllowed,
  allowManageAppointments,
  isTrainer,
  ref,
}: Props) => {
  const list = useRef<FlatList<CalendarRow>>(null);
  const today = useRef<View>(null);
  const firstItem = useRef<View>(null);
  useImperativeHandle(ref, () => ({
    scrollToIndex: (index, animated) => list.current?.scrollToIndex({ index, animated }),
  }));

  // By then the list has scrolled to its day. At its very start it would go on waiting for that, and draw no rows there.
  const [isOpen, setOpen] = useState(false);

  /** The order after a drag. It holds until the calendar has other rows, or wants these back. */
  const [dragged, setDragged] = useState<{ data: CalendarRow[]; forceReload: number; rows: CalendarRow[] }>();
  const rows = dragged?.data === data && dragged.forceReload === forceReload ? dragged.rows : data;

  const showGuides = useEffectEvent(() => {
    const point = (guide: GuideName, target: View | null) =>
      target?.measureInWindow((x, y, width, height) =>
        onGuideShow?.({ guide, triggerLayout: { x, y, width, height } }),
      );
    if (isAddingAllowed) point(GUIDE_TIMELINE_FIRST_ENTER, today.current);
    point(GUIDE_TIMELINE_ITEM, firstItem.current);
  });
  useEffect(() => {
    const timer = setTimeout(() => showGuides(), GUIDE_DELAY);
    return () => clearTimeout(timer);
  }, []);

  const press = useStable(onItemClick);
  const complete = useStable(onCompleteItem);
  const remove = useStable(onDeleteItem);

  const canMove = (row: Item) => {
    if (row.type !== CalendarItemType.Appointment) return !STAYING.includes(row.type);
    return isTrainer && allowManageAppointments && row.detail.allowMove === true;
  };
  const move = (moved: CalendarRow[], { to }: { to: number }) => {
    const row = moved[to];
    const day = moved.slice(0, to).findLast(({ type }) => type === 'header');
    if (row.type === 'header' || !day) return;
    setDragged({ data, forceReload, rows: updateHeaderItems(moved) });
    onMovedItem(row, day.date);
  };

  // While one end grows the other waits, since each load brings all days of the range that it was asked for.
  const isLoading = refreshing || refreshingUp || refreshingDown;

  return (
    <ProgressLayoutWithChildren refreshing={refreshing} refreshingDown={refreshingDown} refreshingUp={refreshingUp}>
      <ReorderList
        {...keepPlace}
        contentContainerStyle={styles.content}
        data={rows}
        fixedRows={1}
        getItemLayout={getItemLayout}
        initialNumToRender={14}
        initialScrollIndex={isOpen ? undefined : Math.max(0, initialIndex)}
        keyExtractor={keyOf}
        onContentSizeChange={() => setOpen(true)}
        onEndReached={isLoading ? undefined : onEndReached}
        onEndReachedThreshold={1}
        onMove={move}
        onStartReached={isLoading ? undefined : onStartReached}
        onStartReachedThreshold={1}
        ref={list}
        renderItem={({ item, index, drag }) =>
          item.type === 'header' ? (
            <DayRow onPress={isAddingAllowed ? press : undefined} ref={item.isToday ? today : undefined} row={item} />
          ) : (
            <ItemCell
              drag={canMove(item) ? drag : undefined}
              onComplete={complete}
              onDelete={remove}
              onPress={press}
              ref={index === initialIndex + 1 ? firstItem : undefined}
              row={item}
            />
          )
        }
        windowSize={7}
      />
    </ProgressLayoutWithChildren>
  );
};

const styles = StyleSheet.create({
  // On a tablet a row's two ends stay within one glance. The room below is for the add button.
  content: { width: '100%', maxWidth: 760, alignSelf: 'center', paddingBottom: 96 },
});
