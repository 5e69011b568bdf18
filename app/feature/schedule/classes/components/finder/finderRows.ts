import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { buildListData } from '@/feature/schedule/classes/times';
import type { DateRange, InfiniteScroll, LocalClass } from '@/feature/schedule/classes/types';

export type FinderRow = { key: string } & (
  | { kind: 'day'; title: string }
  | { kind: 'free' }
  | { kind: 'class'; item: LocalClass }
);

/**
 * Returns the rows of the classic search: the days with their classes. Until all pages are loaded, leaves out the
 * days after the last loaded class, because they would look as if they had no classes.
 */
export const buildFinderRows = (
  classes: LocalClass[],
  { startDate, endDate }: DateRange,
  next: Pick<InfiniteScroll, 'startDate'>,
): FinderRow[] => {
  const isComplete = next.startDate >= getAPIFormattedDateTime(endDate);
  const last = isComplete ? endDate : (classes.at(-1)?.localStartDate ?? endDate);
  return buildListData(classes, startDate, last).flatMap(({ title, date, data }): FinderRow[] => [
    { kind: 'day', key: date, title },
    ...(data.length
      ? data.map((item): FinderRow => ({ kind: 'class', key: item.externalID, item }))
      : [{ kind: 'free' as const, key: `${date} free` }]),
  ]);
};
