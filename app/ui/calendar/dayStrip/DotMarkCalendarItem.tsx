/*
 * Draws one day of the strip as a pressable cell with the number, the short weekday and an
 * optional dot. It holds no state: the strip decides which day is selected, marked or reachable
 * with the Tab key. A press hands the cell's own date back to the strip's callback.
 */
import { memo, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colors } from '@/common/theme/colors';
import { changeOpacity } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonPrimaryBackgroundColor } from '@/ui/navbar/themeColorGetters';
import { Cp, P } from '@/ui/text/Typography';

/**
 * The strip adds a gap of 14 to this and uses the sum, 60, to turn scroll offsets into day
 * indexes.
 */
export const DOT_MARK_CALENDAR_ITEM_WIDTH = 46;

type Props = {
  date: Date;
  selected: boolean;
  marked: boolean;
  /** True for the day that the Tab key stops at. */
  isStop: boolean;
  /**
   * Receives the date, so the strip can pass the same function to all days and `memo` can skip
   * unchanged ones.
   */
  onPress: (date: Date) => void;
  /**
   * The strip sets this only on the Tab stop, to move the focus there after an arrow key.
   */
  ref?: Ref<View>;
};

/** A day in the row, with a dot if it is marked. */
export const DotMarkCalendarItem = memo(({ date, selected, marked, isStop, onPress, ref }: Props) => {
  const accent = getButtonPrimaryBackgroundColor(useTheme());
  // The ID changes with the selection: 17 March ends in "date-2025-03-17" or
  // "selected_day-2025-03-17".
  const { SELECTED_DAY, DATE } = TEST_ID.DAY_NAVIGATION;
  /** Browsers support `tabIndex`, but React Native's types don't have it. */
  const forBrowsers: object = { tabIndex: isStop ? 0 : -1 };
  return (
    <Touchable
      ref={ref}
      accessibilityLabel={dayjs(date).format('dddd, MMMM D')}
      aria-selected={selected}
      onPress={() => onPress(date)}
      {...forBrowsers}
      style={[styles.cell, selected && { borderColor: accent, backgroundColor: changeOpacity(accent, 0.2) }]}
      testID={getTestID(selected ? SELECTED_DAY : DATE, getAPIFormattedDate(date))}
    >
      <P style={styles.day}>{date.getDate()}</P>
      <Cp style={selected ? styles.day : styles.weekday}>{dayjs(date).format('ddd')}</Cp>
      {marked && <View style={styles.dot} />}
    </Touchable>
  );
});

/**
 * Unselected cells have a border too, so selecting one changes colours without moving the text.
 * The dot is positioned absolutely for the same reason.
 */
const styles = StyleSheet.create({
  cell: {
    width: DOT_MARK_CALENDAR_ITEM_WIDTH,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray[500],
  },
  day: { color: colors.neutral[500] },
  weekday: { color: colors.neutral[400] },
  dot: { position: 'absolute', bottom: 4, width: 6, height: 6, borderRadius: 3, backgroundColor: colors.black },
});
