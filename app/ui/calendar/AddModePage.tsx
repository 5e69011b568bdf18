import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import { DaysPicker, type DaysPickerProps } from '@/ui/calendar/DaysPicker';

export type AddModePageProps = Omit<DaysPickerProps, 'selectableDates' | 'disableDatePickerDateSelectable'> & {
  /** The days that can be selected. If the list is empty, all days can be selected. */
  markedDates?: readonly string[];
};

/** Lets the user select several days. */
export const AddModePage = ({ markedDates = [], ...rest }: AddModePageProps & { onCancel: ClosePicker }) => (
  <DaysPicker {...rest} disableDatePickerDateSelectable={markedDates.length > 0} selectableDates={markedDates} />
);
