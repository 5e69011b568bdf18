/*
 * Draws the header row of one day: its name, its date and, if the day accepts additions, an add
 * icon. The whole row is a single touch target that hands its `row` back to the handler, so one
 * handler can serve all days. Props are compared by content, so a rebuilt but equal row doesn't
 * render again, while a new `onPress` function does cause a render.
 */
import isEqual from 'fast-deep-equal';
import { memo, type Ref } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { heightOf, WEEK_GAP } from '@/feature/schedule/calendar/components/rowLayout';
import { calendarImages } from '@/feature/schedule/calendar/images';
import type { CalendarRow, HeaderRow } from '@/feature/schedule/calendar/rows/types';
import { Touchable } from '@/ui/buttons/Touchable';
import {
  getButtonLinkTextColor,
  getButtonPrimaryBackgroundColor,
  getButtonPrimaryTextColor,
} from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, gray, lightGray4, listSeparatorColor, white } = colorTable.colors;

type Props = {
  /**
   * Passed unchanged to `onPress`, which learns from it which day was pressed.
   */
  row: HeaderRow;
  /** The horizontal padding. */
  insets: number;
  /** Missing if the user can't add anything. */
  onPress?: (row: CalendarRow) => void;
  /** The element with the date. */
  ref?: Ref<View>;
};

/** The header of a day. A press adds something to the day. */
export const DayRow = memo(({ row, insets, onPress, ref }: Props) => {
  // The name of an empty day is gray and not bold, except today's, which keeps the normal style
  // and has its date on the theme's button color. Without `onPress`, the day still shows, but the
  // press, the spoken label and the icon are all dropped.
  const { buttonDate, day, isToday, isMonday, empty } = row;
  const theme = useTheme();
  return (
    <View style={{ height: heightOf(row) }}>
      {isMonday && <View style={styles.week} />}
      <Touchable
        accessibilityLabel={onPress && strings.calendar.addOn(`${day}, ${buttonDate}`)}
        disabled={!onPress}
        onPress={() => onPress?.(row)}
        style={[styles.day, { paddingHorizontal: insets }]}
      >
        <AnimatedLabel style={[styles.name, empty && !isToday && styles.quiet]}>{day}</AnimatedLabel>
        <View ref={ref} style={[styles.date, isToday && { backgroundColor: getButtonPrimaryBackgroundColor(theme) }]}>
          <AnimatedLabel
            style={[styles.dateText, isToday && [styles.today, { color: getButtonPrimaryTextColor(theme) }]]}
          >
            {buttonDate}
          </AnimatedLabel>
        </View>
        {onPress && (
          <Image source={calendarImages.add} style={[styles.add, { tintColor: getButtonLinkTextColor(theme) }]} />
        )}
      </Touchable>
    </View>
  );
}, isEqual);

/**
 * The row's total height is set from `heightOf`. On a Monday, `week` takes `WEEK_GAP` of it and
 * `day` fills the rest through `flex: 1`.
 */
const styles = StyleSheet.create({
  week: { height: WEEK_GAP, backgroundColor: lightGray4 },
  day: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderTopWidth: 1,
    borderTopColor: listSeparatorColor,
    backgroundColor: white,
  },
  name: { fontSize: 16, fontWeight: 'bold', color: dark },
  quiet: { fontWeight: 'normal', color: gray },
  date: { borderRadius: 11, paddingVertical: 2 },
  dateText: { fontSize: 14, color: gray },
  today: { paddingHorizontal: 8 },
  add: { width: 20, height: 20, marginLeft: 'auto' },
});
