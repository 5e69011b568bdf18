import { getFormattedDayMonth } from '@/common/dates/dateHelpers';
import { KNOWN_ACCOMPLISHMENT_TYPES } from '@/feature/progress/accomplishments/knownTypes';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';
import type { AccomplishmentsFeed } from '@/feature/progress/progressTiles/types';

/** Prepares accomplishments for the home's list. The first one of each day gets a date above it. */
export const buildFeed = (
  data: AccomplishmentRecord[],
): Omit<AccomplishmentsFeed, 'inProgress' | 'bottomInProgress'> => {
  const byId: AccomplishmentsFeed['byId'] = {};
  const itemsWithDateSection: AccomplishmentsFeed['itemsWithDateSection'] = {};
  const formattedDateById: Record<number, string> = {};
  // If something was accomplished while a page was loading, the next page repeats a record. The set removes the duplicate.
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
