import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { CalendarListComponent } from '@/ui/calendar/CalendarListComponent';
import type { MonthListProps } from '@/ui/calendar/MonthList';

/** In what the calendar picker of the clubs' screens differs from the common one. */
export type CalendarLook = {
  List: ComponentType<MonthListProps>;
  headerStyle?: StyleProp<ViewStyle>;
  pickedColor: string;
  pickedTextColor?: string;
  /** Behind days that can't be picked. */
  disabledColor: string;
  /** Of the days that a training plan offers. */
  selectableTextColor: string;
};

const { calendarDisabledItemColor, dark, lightBlue } = colorTable.colors;

export const commonLook: CalendarLook = {
  List: CalendarListComponent,
  pickedColor: lightBlue,
  disabledColor: calendarDisabledItemColor,
  selectableTextColor: dark,
};
