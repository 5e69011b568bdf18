import { concat, EMPTY, map, mergeMap } from 'rxjs';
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
        // Some callers also pass the time, but a day is found by its date alone.
        date: getAPIFormattedDate(date),
        // Clears the user of a day that is already open, since it may be another one.
        userID: undefined,
        ...user,
        // The calendar's rows have the id as a text.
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

/** The home has loaded whole days of the selected user. So such a day can be shown before its own screen has loaded it. */
const findOnHome = (state: RootState, inView: number, isIt: (day: DailyNutrition) => boolean) =>
  getTodoNutrition(state)
    .map((day) => ({ userID: inView, ...day }))
    .find(isIt);

const loadDayEpic: Epic = (actions, { getState }, { dailyNutritionService, NavigationService, User }) => {
  const isDayOpen = NavigationService.selectors.isScreenInRoutes(RouteNames.MealsScreen);
  /** The day whose load shows the loading indicator. */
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
      // After a change the day is loaded visibly. A silent load of the same day must not hide that indicator.
      const keepsIndicator = isSilent && visible === day;
      if (!isSilent) visible = day;
      const loaded$ = day$.pipe(
        mergeMap(({ nutrition, isChanging }): Action[] => [
          // The server may leave out the day's owner. Then it is the user of the request.
          fetchDailyNutritionDataSuccess({ nutrition: { userID, ...nutrition }, isChanging, askedId: id }),
          ...(keepsIndicator ? [] : [showActivityIndicator(false)]),
          ...(nutrition.id ? storeCommentCount(nutrition.id, nutrition.numberOfComments ?? 0) : []),
        ]),
        inPlaceOf(asked, opened ?? listed, {
          progress: keepsIndicator ? undefined : showActivityIndicator,
          fail: (failure) => {
            // After a change the stored day is wrong. If no screen shows it, it is removed and loaded again when it is opened.
            const isHidden = !isInPlace(asked) && !isDayOpen();
            const removed = isFinalRefusal(failure) || isHidden ? refused : undefined;
            return [
              dailyNutritionError(getErrorCode(failure), removed),
              // Without data the screen itself shows the error.
              ...(isShown && !removed && !isHidden
                ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)]
                : []),
            ];
          },
        }),
      );
      return concat(listed ? [fetchDailyNutritionDataSuccess({ nutrition: listed })] : [], loaded$);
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

/** The id is only used to find the day's owner: a day that has lost its meals has lost its id, too. */
const reloadOpenDay = reloadEpic([RouteNames.MealsScreen], ({ id, userID, date }, { dailyNutrition }) => {
  const owner = id && dailyNutrition.owners[id];
  return fetchNutrition(owner ? { userID: owner, date } : { id, userID, date });
});

/** Opens and loads a day's meals. */
export const dailyNutritionEpic = combineEpics(openDayEpic, loadDayEpic, loadGoalEpic, openCommentsEpic, reloadOpenDay);
