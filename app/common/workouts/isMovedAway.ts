import { getAPIFormattedDate } from '@/common/dates/dateHelpers';

/**
 * Has somebody moved what is `planned` from the day for which it was begun to one that hasn't come when it ends? Nobody has done it
 * there, so it stays on its day. Any other move is meant.
 */
export const isMovedAway = (
  { date, endTime }: { date: string; endTime?: string | null },
  { date: planned = '' }: { date?: string },
) => {
  const end = getAPIFormattedDate(endTime ?? undefined, true);
  return date <= end && end < planned;
};
