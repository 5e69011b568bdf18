import { concat, EMPTY, map, mergeMap, tap } from 'rxjs';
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
  /** The days that are loading for the first time or after a change. Their screen shows a loading indicator. */
  const visible = new Set<number | string>();
  /** The day that was requested last, which is the day on screen. */
  let last: number | string;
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
      const listed = isInPlace(asked) && !opened ? findOnHome(getState(), User.id(getState()), isIt) : undefined;
      const refused = listed ? dayKey(listed.userID, listed.date) : id === undefined ? dayKey(userID, date) : undefined;
      // A load by id and a load by date can be for the same day.
      const day = Object.keys(days).find((key) => isIt(days[key])) ?? id ?? dayKey(userID, date);
      const isSilent = isInPlace(asked) && Boolean(opened ?? listed);
      last = day;
      if (!isSilent) visible.add(day);
      const end = () => isSilent || visible.delete(day);
      const loaded$ = day$.pipe(
        tap({ complete: end, error: end }),
        mergeMap(({ nutrition, isChanging }): Action[] => [
          // The response may lack the day's owner. So adds the user from the request.
          fetchDailyNutritionDataSuccess({ nutrition: { userID, ...nutrition }, isChanging, askedId: id }),
          ...(nutrition.id ? storeCommentCount(nutrition.id, nutrition.numberOfComments ?? 0) : []),
        ]),
        inPlaceOf(asked, opened ?? listed, {
          progress: showActivityIndicator,
          fail: (failure) => {
            // If no day is open, this load was meant to update a stored day after a change of its meals. The stored day is
            // outdated now, so removes it.
            const isHidden = !isInPlace(asked) && !isDayOpen();
            const removed = isFinalRefusal(failure) || isHidden ? refused : undefined;
            const hasMeals = Boolean(Object.values(getState().dailyNutrition.days).find(isIt)?.meals?.length);
            return [
              dailyNutritionError(getErrorCode(failure), removed),
              // Shows a message only if old meals stay on screen. Without meals, the screen itself shows the error.
              ...(hasMeals && !removed && !isHidden
                ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)]
                : []),
            ];
          },
        }),
      );
      return concat(
        listed ? [fetchDailyNutritionDataSuccess({ nutrition: listed })] : [],
        // Several days can load at the same time, but the indicator belongs to the day on screen.
        loaded$.pipe(
          map((next) => (showActivityIndicator.match(next) ? showActivityIndicator(visible.has(last)) : next)),
        ),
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
