import { getFormattedDayMonth } from '@/common/dates/dateHelpers';
import { KNOWN_ACCOMPLISHMENT_TYPES } from '@/feature/progress/accomplishments/knownTypes';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';
import type { AccomplishmentsFeed } from '@/feature/progress/progressTiles/types';

/** What the home lists of these records, with the date over the first one of each day. */
export const buildFeed = (
  data: AccomplishmentRecord[],
): Omit<AccomplishmentsFeed, 'inProgress' | 'bottomInProgress'> => {
  const byId: AccomplishmentsFeed['byId'] = {};
  const itemsWithDateSection: AccomplishmentsFeed['itemsWithDateSection'] = {};
  const formattedDateById: Record<number, string> = {};
  // What was earned while a page was loaded pushes a record into the next one, too. It is listed once.
  const ids = new Set<number>();
  let lastDay: string | undefined;
  for (const record of data) {
    const { accomplishmentID: id, dateTime, type } = record;
    const day = getFormattedDayMonth(dateTime, true);
    formattedDateById[id] = day;
    if (!KNOWN_ACCOMPLISHMENT_TYPES[type]) continue;
    if (day !== lastDay) itemsWithDateSection[id] = true;
    lastDay = day;
    byId[id] = record;
    ids.add(id);
  }
  return { data, byId, allIds: [...ids], itemsWithDateSection, formattedDateById };
};
