import { getAPIFormattedDate } from '@/common/dates/dateHelpers';

/**
 * True if somebody has moved a workout to a later day while the user was doing it. `planned` is the workout as it is scheduled
 * now. The results then stay on the original day, because they can't belong to a day in the future.
 */
export const isMovedAway = (
  { date, endTime }: { date: string; endTime?: string | null },
  { date: planned = '' }: { date?: string },
) => {
  const end = getAPIFormattedDate(endTime ?? undefined, true);
  return date <= end && end < planned;
};
