import { EMPTY, map, mergeMap } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import type { NutritionTargets } from '@/common/nutrition/types';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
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
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const openDayEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutrition, openNutritionScreen),
    map(({ payload: { openVertical, id, date, ...user } }) =>
      navigateTo(RouteNames.MealsScreen, {
        // Some name the time, too, and the day is found by its date alone.
        date: getAPIFormattedDate(date),
        // A day that is open already may be somebody else's.
        userID: undefined,
        ...user,
        // Rows of the calendar carry it as a text.
        id: id === undefined ? undefined : Number(id),
        transition: openVertical ? { type: TRANSITION_TYPES.SLIDE_VERTICAL } : undefined,
      }),
    ),
  );

const tellComments = (id: number, numberOfComments: number) => [
  totalNumberOfComments(id, numberOfComments),
  calendarItemRead({ id, type: CalendarItemType.Nutrition }, { numberOfComments }),
];

const loadDayEpic: Epic = (actions, { getState }, { dailyNutritionService, User }) =>
  actions.pipe(
    ofType(fetchNutrition),
    mergeMap((asked) => {
      const { id, userID = User.id(getState()), date = '' } = asked.payload;
      if (id === undefined && !date) return EMPTY;
      const day$ = id === undefined ? dailyNutritionService.get$(userID, date) : dailyNutritionService.getById$(id);
      const key = dayKey(userID, date);
      // Whoever has changed the day, or pulls, waits for what is new.
      const held = isInPlace(asked) && id === undefined && getState().dailyNutrition.days[key];
      return day$.pipe(
        mergeMap(({ nutrition, isChanging }): Action[] => [
          // The server may leave out whose day it is: then it is that of the user who is looked at.
          fetchDailyNutritionDataSuccess({ nutrition: { userID, ...nutrition }, isChanging, askedId: id }),
          showActivityIndicator(false),
          ...(nutrition.id ? tellComments(nutrition.id, nutrition.numberOfComments ?? 0) : []),
        ]),
        inPlaceOf(held, {
          progress: showActivityIndicator,
          fail: (failure) => [dailyNutritionError(true, id === undefined && isRefusal(failure) ? key : undefined)],
        }),
      );
    }),
  );

const loadGoalEpic: Epic = (actions, { getState }, { goalService, User }) =>
  actions.pipe(
    ofType(getNutritionGoal),
    mergeMap(() =>
      goalService.getNutrition$(User.id(getState())).pipe(
        map(({ data: goal }) => dashboardGoal(goal?.id ? (goal as NutritionTargets) : null)),
        catchFailure(),
        whileInView(actions),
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

/** An id says whose day it is, and only that: a day that has lost its meals has lost its id, too. */
const loadOpenDayAnew = loadOpenAnew([RouteNames.MealsScreen], ({ id, userID, date }, { dailyNutrition }) => {
  const owner = id && dailyNutrition.owners[id];
  return fetchNutrition(owner ? { userID: owner, date } : { id, userID, date });
});

/** What was eaten on a day. */
export const dailyNutritionEpic = combineEpics(
  openDayEpic,
  loadDayEpic,
  loadGoalEpic,
  openCommentsEpic,
  loadOpenDayAnew,
);
