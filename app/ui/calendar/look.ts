import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { CalendarListComponent } from '@/ui/calendar/CalendarListComponent';
import type { MonthListProps } from '@/ui/calendar/MonthList';

/** The differences between the calendar picker of the club screens and the common one. */
export type CalendarLook = {
  List: ComponentType<MonthListProps>;
  headerStyle?: StyleProp<ViewStyle>;
  pickedColor: string;
  pickedTextColor?: string;
  /** The background of days that can't be selected. */
  disabledColor: string;
  /** The text colour of the days of a training plan. */
  selectableTextColor: string;
};

const { calendarDisabledItemColor, dark, lightBlue } = colorTable.colors;

export const commonLook: CalendarLook = {
  List: CalendarListComponent,
  pickedColor: lightBlue,
  disabledColor: calendarDisabledItemColor,
  selectableTextColor: dark,
};
