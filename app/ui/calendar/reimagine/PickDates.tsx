import type { ComponentProps } from 'react';
import { DaysPicker } from '@/ui/calendar/DaysPicker';
import { useClubLook } from '@/ui/calendar/reimagine/useClubLook';

/** Selects several days. Follows changes of `disabledDates` and `selectableDates` while it is open. */
export const PickDates = (props: Omit<ComponentProps<typeof DaysPicker>, 'look'>) => (
  <DaysPicker {...props} look={useClubLook()} />
);
