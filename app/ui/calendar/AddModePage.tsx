import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import { DaysPicker, type DaysPickerProps } from '@/ui/calendar/DaysPicker';

export type AddModePageProps = Omit<DaysPickerProps, 'selectableDates' | 'disableDatePickerDateSelectable'> & {
  /** The days that are offered; all when there are none. */
  markedDates?: readonly string[];
};

/** Picks several of the days that are offered. */
export const AddModePage = ({ markedDates = [], ...rest }: AddModePageProps & { onCancel: ClosePicker }) => (
  <DaysPicker {...rest} disableDatePickerDateSelectable={markedDates.length > 0} selectableDates={markedDates} />
);
