/*
 * Draws one day of a month list. Days that can be selected go to the library's own period day, and
 * disabled ones are drawn here inside `DisabledDay`, with the same theme and marking. `OfferedDay`
 * feeds the second path by disabling unmarked days.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import PeriodDay from 'react-native-calendars/src/calendar/day/period';
import type { DateData } from 'react-native-calendars/src/types';
import { colorTable } from '@/common/theme/colorTable';
import { DisabledDay } from '@/ui/calendar/DisabledDay';

type Props = Omit<ComponentProps<typeof PeriodDay>, 'date'> & { date?: DateData };
/**
 * `MonthList` sets these styles in the theme under the same key.
 */
type PeriodTheme = { 'stylesheet.day.period'?: { base: ViewStyle; text: TextStyle } };

export const MonthDay = ({ date, ...rest }: Props) => {
  const { accessibilityLabel, children, marking, state, testID, theme } = rest;
  // The list passes a date object, but the library's day expects the date as a string.
  if (state !== 'disabled') return <PeriodDay {...rest} date={date?.dateString} />;
  // Unmarked days have no marking, so the fallback leaves them without a colour.
  const { color: backgroundColor, startingDay, endingDay, textColor: color } = marking ?? {};
  const { base, text } = (theme as PeriodTheme | undefined)?.['stylesheet.day.period'] ?? {};
  return (
    <DisabledDay accessibilityLabel={accessibilityLabel} style={styles.day} testID={testID}>
      <View style={[styles.band, startingDay && styles.begin, endingDay && styles.end, { backgroundColor }]} />
      <View style={[base, styles.circle, { backgroundColor }]}>
        <Text allowFontScaling={false} style={[text, styles.number, !!color && { color }]}>
          {children}
        </Text>
      </View>
    </DisabledDay>
  );
};

/** A day in a month list where only marked days can be selected. Disables the day if it isn't marked. */
export const OfferedDay = (props: Props) => <MonthDay {...props} state={props.marking ? props.state : 'disabled'} />;

/**
 * The band starts or ends in the middle of the cell, behind the circle. A single day has both
 * ends, so its band has no width.
 */
const styles = StyleSheet.create({
  day: { alignSelf: 'stretch', alignItems: 'center' },
  band: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 },
  begin: { left: '50%' },
  end: { right: '50%' },
  circle: { borderRadius: 17 },
  number: { color: colorTable.colors.datePickerDisable },
});
