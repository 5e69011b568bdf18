import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  addAccomplishmentStats,
  getAccomplishmentStatsAllCategories,
  getAccomplishmentStatsList,
  loadMoreAccomplishmentStatsByCategory,
  openBadgeBoard,
  saveAccomplishmentStats,
  setAccomplishmentStatsInProgress,
} from '@/feature/progress/accomplishments/actions';
import { getAccomplishmentCategoryStats } from '@/feature/progress/accomplishments/selectors';
import { STATS_CATEGORIES, type StatsCategory } from '@/feature/progress/accomplishments/types';

const PAGE = 10;

const clientOf = ({ payload }: { payload: { clientId?: number } }, state: RootState) =>
  payload.clientId ?? User.id(state);

/** Loads the badges of a category in pages. A newer request cancels the older one, because it may be for another client. */
const statsPagesEpic = pagesEpic({
  first: getAccomplishmentStatsList,
  next: loadMoreAccomplishmentStatsByCategory,
  getKey: ({ payload }): StatsCategory => payload.category ?? 'allStats',
  getHeld: (state, { asked, key }) => {
    const { stats = [], total = 0, userID } = getAccomplishmentCategoryStats(key)(state) ?? {};
    return userID === clientOf(asked, state) ? { rows: stats, total } : undefined;
  },
  idKey: 'accomplishmentID',
  load: ({ asked, key, start }, state, { accomplishmentsService }) =>
    accomplishmentsService
      .getAccomplishmentStatsList$(clientOf(asked, state), start, PAGE, start ? key : asked.payload.category)
      .pipe(map(({ stats, total }) => ({ rows: stats, total }))),
  store: ({ isFirst, isLoading, isGivenUp, status, page }, { asked, key, state }) => {
    const stats = page && { stats: page.rows, total: page.total ?? 0 };
    if (!isFirst) return stats ? addAccomplishmentStats(stats, key) : [];
    if (isLoading) return setAccomplishmentStatsInProgress(true, key, { userID: clientOf(asked, state) });
    // This request was cancelled because another client was selected, and its category was removed from the store. So don't add
    // the category again.
    if (isGivenUp) return [];
    const hasFailed = status.status === Status.Error;
    return [
      ...(stats ? [saveAccomplishmentStats(stats, key)] : []),
      setAccomplishmentStatsInProgress(false, key, { hasFailed }),
    ];
  },
});

const getAccomplishmentsAllCategoriesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(getAccomplishmentStatsAllCategories),
    mergeMap(({ payload: { clientId } }) =>
      STATS_CATEGORIES.map((category) => inPlace(getAccomplishmentStatsList(category, clientId))),
    ),
  );

const openBadgeBoardEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openBadgeBoard),
    map(({ payload: { clientId } }) => navigateTo(RouteNames.BadgeBoard, { clientId })),
  );

/**
 * Reloads the client's newest badges, unless the store now holds those of another client. It keeps the badges of only one
 * client at a time.
 */
const reloadNewestBadges = (state: RootState, clientId = User.id(state)) =>
  getAccomplishmentCategoryStats('allStats')(state)?.userID === clientId
    ? getAccomplishmentStatsList(undefined, clientId)
    : [];

export const accomplishmentStatsEpic = combineEpics(
  statsPagesEpic,
  getAccomplishmentsAllCategoriesEpic,
  openBadgeBoardEpic,
  reloadEpic([RouteNames.BadgeBoard], (params) => getAccomplishmentStatsAllCategories(params?.clientId)),
  reloadEpic([RouteNames.Profile], ({ id }, state) => reloadNewestBadges(state, id)),
  reloadEpic(['More', 'MoreReimagine'], (_params, state) => reloadNewestBadges(state)),
);
