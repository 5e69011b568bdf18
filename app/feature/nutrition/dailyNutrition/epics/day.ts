import isEqual from 'fast-deep-equal';
import { concat, EMPTY, filter, map, mergeMap } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import type { DailyNutrition, NutritionTargets } from '@/common/nutrition/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorCode, getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { openComments, totalNumberOfComments } from '@/feature/community/comments/actions';
import {
  dailyNutritionError,
  fetchDailyNutritionDataSuccess,
  fetchNutrition,
  getNutritionGoal,
  openNutrition,
  openNutritionScreen,
  pushOpenNutritionComments,
  showActivityIndicator,
} from '@/feature/nutrition/dailyNutrition/actions';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';
import { dashboardGoal } from '@/feature/progress/progressTiles/actions';
import { getTodoNutrition } from '@/feature/progress/progressTiles/selectors';
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const openDayEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutrition, openNutritionScreen),
    map(({ payload: { openVertical, id, date, ...user } }) =>
      navigateTo(RouteNames.MealsScreen, {
        // Removes the time that some callers pass, because a day is found by its date alone.
        date: getAPIFormattedDate(date),
        // If the screen is already open, clears its old `userID`, which may belong to another client.
        userID: undefined,
        ...user,
        // The calendar passes the id as a text.
        id: id === undefined ? undefined : Number(id),
        transition: openVertical ? { type: TRANSITION_TYPES.SLIDE_VERTICAL } : undefined,
      }),
    ),
  );

const { error, errorRetrieve } = strings.dialogs;

const storeCommentCount = (id: number, numberOfComments: number) => [
  totalNumberOfComments(id, numberOfComments),
  calendarItemRead({ id, type: CalendarItemType.Nutrition }, { numberOfComments }),
];

/** Finds the day among the days of the home screen. The day's own screen shows this version until the full day is loaded. */
const findOnHome = (state: RootState, inView: number, isIt: (day: DailyNutrition) => boolean) =>
  getTodoNutrition(state)
    .map((day) => ({ userID: inView, ...day }))
    .find(isIt);

const loadDayEpic: Epic = (actions, { getState }, { dailyNutritionService, NavigationService, User }) => {
  const isDayOpen = NavigationService.selectors.isScreenInRoutes(RouteNames.MealsScreen);
  /** The last day that was loaded with a visible loading indicator. */
  let visible: unknown;
  return actions.pipe(
    ofType(fetchNutrition),
    mergeMap((asked) => {
      const { id, userID = User.id(getState()), date = '' } = asked.payload;
      if (id === undefined && !date) return EMPTY;
      const day$ = id === undefined ? dailyNutritionService.get$(userID, date) : dailyNutritionService.getById$(id);
      const isIt = (day: DailyNutrition) =>
        id === undefined ? day.userID === userID && day.date === date : day.id === id;
      const { days } = getState().dailyNutrition;
      const opened = id === undefined ? days[dayKey(userID, date)] : undefined;
      const isShown = Boolean(opened) || Object.values(days).some(isIt);
      const listed = isInPlace(asked) && !opened ? findOnHome(getState(), User.id(getState()), isIt) : undefined;
      const refused = listed ? dayKey(listed.userID, listed.date) : id === undefined ? dayKey(userID, date) : undefined;
      const day = id ?? dayKey(userID, date);
      const isSilent = isInPlace(asked) && Boolean(opened ?? listed);
      // A silent load runs without a loading indicator. If a visible load of the same day is still running, the silent one must
      // not hide its indicator.
      const keepsIndicator = isSilent && visible === day;
      if (!isSilent) visible = day;
      const loaded$ = day$.pipe(
        mergeMap(({ nutrition, isChanging }): Action[] => [
          // The response may lack the day's owner. So adds the user from the request.
          fetchDailyNutritionDataSuccess({ nutrition: { userID, ...nutrition }, isChanging, askedId: id }),
          ...(keepsIndicator ? [] : [showActivityIndicator(false)]),
          ...(nutrition.id ? storeCommentCount(nutrition.id, nutrition.numberOfComments ?? 0) : []),
        ]),
        inPlaceOf(asked, opened ?? listed, {
          progress: keepsIndicator ? undefined : showActivityIndicator,
          fail: (failure) => {
            // If no day is open, this load was meant to update a stored day after a change of its meals. The stored day is
            // outdated now, so removes it.
            const isHidden = !isInPlace(asked) && !isDayOpen();
            // Also removes an open day without meals. Otherwise it would still say that nothing was logged.
            const isEmpty =
              !isInPlace(asked) && refused !== undefined && !getState().dailyNutrition.days[refused]?.meals?.length;
            const removed = isFinalRefusal(failure) || isHidden || isEmpty ? refused : undefined;
            return [
              dailyNutritionError(getErrorCode(failure), removed),
              // Shows a message only if old data stays on screen. Without data, the screen itself shows the error.
              ...(isShown && !removed && !isHidden
                ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)]
                : []),
            ];
          },
        }),
      );
      const hide = showActivityIndicator(false);
      return concat(
        listed ? [fetchDailyNutritionDataSuccess({ nutrition: listed })] : [],
        // The end of this load must not hide the indicator of another day that was requested later.
        loaded$.pipe(filter((next) => isSilent || visible === day || !isEqual(next, hide))),
      );
    }),
  );
};

const loadGoalEpic: Epic = (actions, { getState }, { goalService, User }) =>
  actions.pipe(
    ofType(getNutritionGoal),
    mergeMap(() =>
      goalService.getNutrition$(User.id(getState())).pipe(
        map(({ data: goal }) => dashboardGoal(goal?.id ? (goal as NutritionTargets) : null)),
        catchFailure(),
        untilUserSwitched(actions),
      ),
    ),
  );

const openCommentsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(pushOpenNutritionComments),
    map(({ payload: { nutritionId, userId } }) =>
      openComments({ type: 'dailyNutrition', attachTo: nutritionId, attachToUser: userId }),
    ),
  );

/**
 * Reloads the open day. Prefers the date to the `id`, because a day loses its `id` when its last meal is deleted. The date
 * alone isn't enough: it also needs the day's owner.
 */
const reloadOpenDay = reloadEpic([RouteNames.MealsScreen], ({ id, userID, date }, { dailyNutrition }) => {
  const owner = id && dailyNutrition.owners[id];
  return fetchNutrition(owner ? { userID: owner, date } : { id, userID, date });
});

/** Opens and loads a day's meals. */
export const dailyNutritionEpic = combineEpics(openDayEpic, loadDayEpic, loadGoalEpic, openCommentsEpic, reloadOpenDay);
