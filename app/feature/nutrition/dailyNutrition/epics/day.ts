import { concat, filter, groupBy, map, mergeMap } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import type { NutritionTargets } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, getErrorCode, getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace, switchLoad } from '@/core/requests/inPlace';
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
  showDayLoading,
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
const findOnHome = (state: RootState, { id, userID, date }: ReturnType<typeof fetchNutrition>['payload']) => {
  const inView = User.id(state);
  return getTodoNutrition(state)
    .map((day) => ({ userID: inView, ...day }))
    .find((day) => (id === undefined ? day.userID === (userID ?? inView) && day.date === date : day.id === id));
};

const loadDayEpic: Epic = (actions, { getState }, { dailyNutritionService, NavigationService, User }) => {
  const getOpenDay = NavigationService.selectors.screenParams(RouteNames.MealsScreen);
  const isOpen = (key: string) => {
    const { id, userID = User.id(getState()), date } = getOpenDay() ?? {};
    const owner = id === undefined ? userID : getState().dailyNutrition.owners[id];
    return key === (owner === undefined ? String(id) : dayKey(owner, date));
  };
  const loadDay = (asked: ReturnType<typeof fetchNutrition>, key: string) => {
    const { id, userID = User.id(getState()), date = '' } = asked.payload;
    const day$ = id === undefined ? dailyNutritionService.get$(userID, date) : dailyNutritionService.getById$(id);
    const { days, loads } = getState().dailyNutrition;
    const opened = days[key];
    const onHome = isInPlace(asked) && !opened ? findOnHome(getState(), asked.payload) : undefined;
    // If the day couldn't be reloaded after a change, the home's version may be just as outdated. So don't show it.
    const isOutdated = onHome && loads[dayKey(onHome.userID, onHome.date)]?.status === Status.Error;
    const listed = isOutdated ? undefined : onHome;
    // A day of the home screen is stored by its date, even if it was requested by its id.
    const shownKey = listed ? dayKey(listed.userID, listed.date) : key;
    // If the last load of a day without meals has failed, its screen shows that error. So the new load needs the indicator.
    const held = listed ?? (loads[key]?.status === Status.Error ? undefined : opened);
    // True if this load only updates a stored day after a change of its meals.
    const isHidden = () => !isInPlace(asked) && !isOpen(shownKey);
    const loaded$ = day$.pipe(
      mergeMap(({ nutrition, isChanging }): Action[] => [
        // The response may lack the day's owner. So adds the user from the request.
        fetchDailyNutritionDataSuccess({
          nutrition: { userID, ...nutrition },
          isChanging,
          askedId: id,
          isHidden: isHidden(),
        }),
        ...(nutrition.id ? storeCommentCount(nutrition.id, nutrition.numberOfComments ?? 0) : []),
      ]),
      inPlaceOf(asked, held, {
        progress: (isLoading) => showDayLoading(key, isLoading),
        fail: (failure) => {
          // The stored day is outdated now, so removes it. A message would appear on the screen of another day.
          const isRemoved = isFinalRefusal(failure) || isHidden();
          const hasMeals = Boolean(getState().dailyNutrition.days[shownKey]?.meals?.length);
          // Without meals, the screen itself shows the error. Old meals stay on screen, so their day needs a message.
          return hasMeals && !isRemoved
            ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)]
            : [dailyNutritionError(shownKey, getErrorCode(failure), isRemoved)];
        },
      }),
    );
    return concat(listed ? [fetchDailyNutritionDataSuccess({ nutrition: listed })] : [], loaded$);
  };
  return actions.pipe(
    ofType(fetchNutrition),
    filter(({ payload: { id, date } }) => id !== undefined || Boolean(date)),
    // Several days can load at the same time. The owner of a day that is requested by its id is unknown.
    groupBy(({ payload: { id, userID = User.id(getState()), date = '' } }) =>
      id === undefined ? dayKey(userID, date) : String(id),
    ),
    mergeMap((asks$) =>
      asks$.pipe(
        switchLoad(
          (isLoading) => showDayLoading(asks$.key, isLoading),
          (asked) => loadDay(asked, asks$.key),
        ),
      ),
    ),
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
