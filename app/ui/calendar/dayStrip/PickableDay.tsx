/*
 * Draws a day of the library's calendar, and replaces the library's own version only for disabled
 * days.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import BasicDay from 'react-native-calendars/src/calendar/day/basic';
import type { DateData } from 'react-native-calendars/src/types';
import { colorTable } from '@/common/theme/colorTable';
import { FONT_FAMILIES } from '@/common/theme/fonts';
import { DisabledDay } from '@/ui/calendar/DisabledDay';

/**
 * The calendar passes an object as the date, but `BasicDay` is typed for a string, hence the swap.
 */
type Props = Omit<ComponentProps<typeof BasicDay>, 'date'> & { date?: DateData };

export const PickableDay = ({ date, ...rest }: Props) => {
  const { accessibilityLabel, children, marking, state, testID } = rest;
  if (state !== 'disabled') return <BasicDay {...rest} date={date?.dateString} />;
  // A day without marking has no custom styles. Where they exist, they come last in the style
  // lists below, so a disabled day that is marked keeps its highlight.
  const { container, text } = marking?.customStyles ?? {};
  return (
    <DisabledDay accessibilityLabel={accessibilityLabel} style={[styles.day, container]} testID={testID}>
      <Text allowFontScaling={false} style={[styles.number, text]}>
        {children}
      </Text>
    </DisabledDay>
  );
};

/**
 * Same sizes as the day theme in `DatePickerModal`, which doesn't reach this branch.
 */
const styles = StyleSheet.create({
  day: { width: 32, height: 32, alignItems: 'center' },
  number: {
    marginTop: 7,
    fontSize: 14,
    fontFamily: FONT_FAMILIES.mulish.regular,
    color: colorTable.colors.datePickerDisable,
  },
});
