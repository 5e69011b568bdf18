import { memo, useEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/reimagine/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { DatePickerModal } from '@/ui/calendar/dayStrip/DatePickerModal';
import { DOT_MARK_CALENDAR_ITEM_WIDTH, DotMarkCalendarItem } from '@/ui/calendar/dayStrip/DotMarkCalendarItem';
import { Icon } from '@/ui/images/icon/Icon';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import type { KeyPress } from '@/ui/slider/moveByKey';
import { sectionHeading } from '@/ui/text/sectionHeading';
import { H5 } from '@/ui/text/Typography';

type Props = {
  selectedCalendarDate: Date;
  /** Called with the start of the selected day. A press on "Today" passes the current time. */
  onSelectDate: (date: Date) => void;
  /** The days with a dot, as "YYYY-MM-DD". Without this prop, only today has a dot. */
  markedDates?: ReadonlySet<string>;
  /** The space at the left and the right. */
  containerPadding?: number;
};

const STEP = DOT_MARK_CALENDAR_ITEM_WIDTH + 14;
/** The list always renders at least this many days to the left and right of the visible ones. */
const NEAR = 30;
const steps: Record<string, number | undefined> = { ArrowLeft: -1, ArrowRight: 1 };

/** Returns every day of thirteen months: the current month and the six months before and after it. */
const buildDays = () => {
  const first = dayjs().startOf('month').subtract(6, 'month');
  return Array.from({ length: daysBetween(first, first.add(13, 'month')) }, (_, i) => first.add(i, 'day').toDate());
};

/** A row of days to select from, with a button that opens a calendar for other days. */
export const DotMarkCalendar = memo(
  ({ selectedCalendarDate, onSelectDate, markedDates, containerPadding = 16 }: Props) => {
    const [days] = useState(buildDays);
    const [isCalendarOpen, setCalendarOpen] = useState(false);
    const list = useRef<FlatList<Date>>(null);

    const selected = dayjs(selectedCalendarDate);
    const index = daysBetween(days[0], selectedCalendarDate);
    const isInStrip = index >= 0 && index < days.length;
    // Don't scroll at the start, because the list already opens at the selected day. Another scroll would move past that day.
    const shown = useRef(index);
    useEffect(() => {
      if (isInStrip && shown.current !== index) list.current?.scrollToIndex({ index });
      shown.current = index;
    }, [index, isInStrip]);

    // The Tab key stops at only one of the days. The arrow keys move the focus from there to the others.
    const [stop, setStop] = useState(isInStrip ? index : 0);
    const [lastIndex, setLastIndex] = useState(index);
    if (index !== lastIndex) {
      setLastIndex(index);
      if (isInStrip) setStop(index);
    }
    const isWalking = useRef(false);
    const focusStop = (day: View | null) => {
      if (!day || !isWalking.current) return;
      isWalking.current = false;
      day.focus();
    };
    const walk = (event: KeyPress) => {
      const next = stop + (steps[event.key] ?? 0);
      if (next === stop || !days[next]) return;
      event.preventDefault();
      isWalking.current = true;
      setStop(next);
    };
    /** Browsers support `onKeyDown`, but React Native's types don't have it. */
    const forBrowsers: object = { onKeyDown: walk };

    const today = daysBetween(days[0], new Date());
    const [isMoved, setMoved] = useState(false);
    const showToday = () => {
      onSelectDate(new Date());
      // Scroll here too, because the effect above scrolls only to a newly selected day. Today may already be selected but out
      // of view.
      list.current?.scrollToIndex({ index: today });
    };

    const padding = { paddingHorizontal: containerPadding };
    return (
      <View>
        <View style={[styles.head, padding]}>
          <H5 {...sectionHeading} style={styles.title}>
            {selected.format('MMMM Do')}
          </H5>
          <LinkButton
            disabled={index === today && !isMoved}
            onPress={showToday}
            testID={TEST_ID.DASHBOARD.REFRESH_CALENDAR}
            text={strings.thingsToDo.today}
            typographyVariant="h5"
          />
          <Touchable
            accessibilityLabel="Calendar"
            onPress={() => setCalendarOpen(!isCalendarOpen)}
            style={styles.icon}
            testID={getTestID(TEST_ID.DASHBOARD.OPEN_CALENDAR)}
          >
            <Icon color={colors.black} icon={icons.qmCalendar} size={28} />
          </Touchable>
        </View>
        <View {...forBrowsers} accessibilityLabel="Days" role="toolbar">
          <FlatList
            ref={list}
            contentContainerStyle={[styles.days, padding]}
            data={days}
            extraData={markedDates}
            getItemLayout={(_data, i) => ({ length: STEP, offset: i * STEP, index: i })}
            horizontal
            initialScrollIndex={isInStrip ? index : 0}
            keyExtractor={String}
            onScroll={({ nativeEvent }) => {
              const first = Math.round(nativeEvent.contentOffset.x / STEP);
              setMoved(first !== index);
              // Days far out of view aren't rendered. If the Tab stop were one of them, the Tab key would skip the whole row.
              if (Math.abs(first - stop) > NEAR) setStop(first);
            }}
            renderItem={({ item, index: i }) => (
              <View style={styles.day}>
                <DotMarkCalendarItem
                  ref={i === stop ? focusStop : undefined}
                  date={item}
                  isStop={i === stop}
                  onPress={onSelectDate}
                  selected={selected.isSame(item, 'day')}
                  marked={markedDates ? markedDates.has(getAPIFormattedDate(item)) : dayjs().isSame(item, 'day')}
                />
              </View>
            )}
            scrollEventThrottle={16}
            showsHorizontalScrollIndicator={false}
          />
        </View>
        <DatePickerModal
          dates={[getAPIFormattedDate(selectedCalendarDate)]}
          onClose={() => setCalendarOpen(false)}
          selectedDates={({ dateString }) => {
            onSelectDate(dayjs(dateString).toDate());
            setCalendarOpen(false);
          }}
          visible={isCalendarOpen}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingBottom: 10 },
  title: { flex: 1, color: colors.neutral[500] },
  icon: { padding: 4 },
  days: { alignItems: 'center' },
  day: { width: STEP },
});
