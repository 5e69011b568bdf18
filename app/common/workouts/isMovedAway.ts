import { getAPIFormattedDate } from '@/common/dates/dateHelpers';

type Dated = { date?: string; endTime?: string | null };

/**
 * Has somebody moved what is `planned` away from the day for which it was begun? What was done stays on that day, unless it was
 * moved to the very one on which it has ended.
 */
export const isMovedAway = ({ date, endTime }: Dated, planned: Pick<Dated, 'date'>) =>
  planned.date !== date && planned.date !== getAPIFormattedDate(endTime ?? undefined, true);
