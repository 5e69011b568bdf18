import type { ComponentProps } from 'react';
import { DaysPicker } from '@/ui/calendar/DaysPicker';
import { useClubLook } from '@/ui/calendar/reimagine/useClubLook';

/** Picks several days, of those that can be picked at the moment. */
export const PickDates = (props: Omit<ComponentProps<typeof DaysPicker>, 'look'>) => (
  <DaysPicker {...props} look={useClubLook()} />
);
