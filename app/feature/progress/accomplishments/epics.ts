import { exhaustMap, filter, groupBy, map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, EMPTY, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  addAccomplishmentStats,
  getAccomplishmentStatsAllCategories,
  getAccomplishmentStatsList,
  loadMoreAccomplishmentStatsByCategory,
  openBadgeBoard,
  removeAccomplishmentStats,
  saveAccomplishmentStats,
  setAccomplishmentStatsInProgress,
} from '@/feature/progress/accomplishments/actions';
import { getAccomplishmentCategoryStats } from '@/feature/progress/accomplishments/selectors';
import { STATS_CATEGORIES, type StatsCategory } from '@/feature/progress/accomplishments/types';

const PAGE = 10;

type Actions = Parameters<Epic>[0];
/** What the badge board has asked for is of no use once it is closed. */
const whileShown = (actions: Actions, key: StatsCategory) => {
  const isOver = filter(() => key !== 'allStats');
  return takeUntil(actions.pipe(ofType(removeAccomplishmentStats), isOver));
};

/** The newest load of a category wins, as it may be for another client. */
const getAccomplishmentStatListEpic: Epic = (actions, { getState }, { accomplishmentsService, User }) =>
  actions.pipe(
    ofType(getAccomplishmentStatsList),
    groupBy(({ payload: { category = 'allStats' } }) => category),
    mergeMap((asked) =>
      asked.pipe(
        switchMap(({ payload: { category, clientId = User.id(getState()) } }) =>
          accomplishmentsService.getAccomplishmentStatsList$(clientId, 0, PAGE, category).pipe(
            map((page) => saveAccomplishmentStats(page, asked.key)),
            catchFailure(),
            startWithEndWith(
              setAccomplishmentStatsInProgress(true, asked.key, clientId),
              setAccomplishmentStatsInProgress(false, asked.key),
            ),
            whileInView(actions),
            whileShown(actions, asked.key),
          ),
        ),
      ),
    ),
  );

const getAccomplishmentsAllCategoriesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(getAccomplishmentStatsAllCategories),
    mergeMap(({ payload: { clientId } }) =>
      STATS_CATEGORIES.map((category) => getAccomplishmentStatsList(category, clientId)),
    ),
  );

const loadMoreAccomplishmentStatsByCategoryEpic: Epic = (actions, { getState }, { accomplishmentsService, User }) =>
  actions.pipe(
    ofType(loadMoreAccomplishmentStatsByCategory),
    groupBy(({ payload: { category = 'allStats' } }) => category),
    mergeMap((asked) =>
      asked.pipe(
        exhaustMap(({ payload: { clientId = User.id(getState()) } }) => {
          const { stats = [], total = 0, userID } = getAccomplishmentCategoryStats(asked.key)(getState()) ?? {};
          if (!stats.length || stats.length >= total || userID !== clientId) return EMPTY;
          const isReloaded = filter(
            ({ payload: { category = 'allStats' } }: ReturnType<typeof getAccomplishmentStatsList>) =>
              category === asked.key,
          );
          return accomplishmentsService.getAccomplishmentStatsList$(clientId, stats.length, PAGE, asked.key).pipe(
            mergeMap((page) => (page.stats.length ? [addAccomplishmentStats(page, asked.key)] : [])),
            catchFailure(setAccomplishmentStatsInProgress(false, asked.key)),
            whileInView(actions),
            whileShown(actions, asked.key),
            takeUntil(actions.pipe(ofType(getAccomplishmentStatsList), isReloaded)),
          );
        }),
      ),
    ),
  );

const openBadgeBoardEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openBadgeBoard),
    map(({ payload: { clientId } }) => navigateTo(RouteNames.BadgeBoard, { clientId })),
  );

export const accomplishmentStatsEpic = combineEpics(
  getAccomplishmentStatListEpic,
  getAccomplishmentsAllCategoriesEpic,
  loadMoreAccomplishmentStatsByCategoryEpic,
  openBadgeBoardEpic,
);
