import { createAction } from '@/core/store/action';
import type { AccomplishmentStatsPage, StatsCategory } from '@/feature/progress/accomplishments/types';

/* Without a `clientId` the following actions use the selected user. Without a `category` they load the badges of all types. */

/** Loads the newest badges. */
export const getAccomplishmentStatsList = createAction(
  'GET_ACCOMPLISHMENT_STATS_LIST',
  (category?: StatsCategory, clientId?: number) => ({ payload: { category, clientId } }),
);
/** Loads the newest badges of every category on the badge board. */
export const getAccomplishmentStatsAllCategories = createAction(
  'GET_ACCOMPLISHMENT_STATS_ALL_CATEGORIES',
  (clientId?: number) => ({ payload: { clientId } }),
);
/** Loads the next page of a category, if there is one. */
export const loadMoreAccomplishmentStatsByCategory = createAction(
  'LOAD_MORE_ACCOMPLISMENT_STAS_BY_CATEGORY',
  (category?: StatsCategory, clientId?: number) => ({ payload: { category, clientId } }),
);
export const openBadgeBoard = createAction('OPEN_BADGE_BOARD', (clientId?: number) => ({ payload: { clientId } }));

// The epics dispatch the following actions to change the store.

export const saveAccomplishmentStats = createAction(
  'ACCOMPLISHMENT_STATS',
  (data: AccomplishmentStatsPage, category: StatsCategory) => ({ payload: { data, category } }),
);
/**
 * Dispatched when a load of badges begins and when it ends. At the beginning, `userID` is the user whose badges are loaded, and
 * the store removes those of any other user. At the end, `hasFailed` tells whether the load has failed.
 */
export const setAccomplishmentStatsInProgress = createAction(
  'ACCOMPLISHMENT_STATS_IN_PROGRESS',
  (
    inProgress: boolean,
    category: StatsCategory,
    { userID, hasFailed = false }: { userID?: number; hasFailed?: boolean } = {},
  ) => ({ payload: { inProgress, category, userID, hasFailed } }),
);
export const addAccomplishmentStats = createAction(
  'ADD_ACCOMPLISHMENT_STATS',
  (data: AccomplishmentStatsPage, category: StatsCategory) => ({ payload: { data, category } }),
);
