/*
 * Gives the common range picker the club's look, which follows the spread props and so wins.
 */
import type { ComponentProps } from 'react';
import { RangePicker as CommonRangePicker } from '@/ui/calendar/RangePicker';
import { useClubLook } from '@/ui/calendar/reimagine/useClubLook';

export const RangePicker = (props: Omit<ComponentProps<typeof CommonRangePicker>, 'look'>) => (
  <CommonRangePicker {...props} look={useClubLook()} />
);
