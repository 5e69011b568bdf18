import { useState } from 'react';
import type { ClosePicker } from '@/ui/calendar/CalendarPage';
import { DaysPicker, type DaysPickerProps } from '@/ui/calendar/DaysPicker';

/** Selects several days. Changes of `disabledDates` and `selectableDates` are ignored until the picker opens again. */
export const PickDates = ({ disabledDates, selectableDates, ...rest }: DaysPickerProps & { onCancel: ClosePicker }) => {
  const [atFirst] = useState({ disabledDates, selectableDates });
  return <DaysPicker {...rest} {...atFirst} />;
};
