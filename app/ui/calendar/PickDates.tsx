import { useState } from 'react';
import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import { DaysPicker, type DaysPickerProps } from '@/ui/calendar/DaysPicker';

/** Picks several days, of those that could be picked when it was opened. */
export const PickDates = ({ disabledDates, selectableDates, ...rest }: DaysPickerProps & { onCancel: ClosePicker }) => {
  const [atFirst] = useState({ disabledDates, selectableDates });
  return <DaysPicker {...rest} {...atFirst} />;
};
