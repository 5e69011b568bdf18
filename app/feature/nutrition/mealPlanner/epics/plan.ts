import {
  catchError,
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  map,
  mergeMap,
  type Observable,
  race,
  takeUntil,
} from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { userSettingsDocument } from '@/common/user/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  catchFailure,
  getErrorResponseData,
  handleServerError,
  ifConnected,
  startWithEndWith,
} from '@/core/requests/helpers';
import { inPlace, inPlaceOf, isInPlace, switchLoad } from '@/core/requests/inPlace';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  getNutritionGoal,
  refreshNutritionTab,
  refreshNutritionTabInProgress,
} from '@/feature/nutrition/dailyNutrition/actions';
import {
  acceptMealPlannerTos,
  createMealPlan,
  deleteMealPlan,
  fetchMealPlan,
  fetchMealPlanDays,
  forgetMealPlan,
  mealPlanFetchError,
  openCreateMealPlan,
  openMealPlanGoalChange,
  regenerateMealPlan,
  setMealPlanMeal,
  showActivityIndicator,
  storeMealPlan,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import {
  advancedNutritionCoachingEnabled,
  getWholeMealPlan,
  inProgress,
  isMealPlanKnown,
  mealPlanByUserId,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { fetchAllGoals, fetchGoals, resetGoalNutrition, updateGoalNutrition } from '@/feature/progress/goals/actions';
import { findNutritionGoal, getPlannedGoal, getPreferredTracking } from '@/feature/progress/goals/selectors';
import { getDailyNutritionData } from '@/feature/progress/progressTiles/actions';

const { error, errorDelete, errorRetrieve, errorSave } = strings.dialogs;

/** Loads a client's plan and stores it with its days. */
const loadMealPlan = ({ mealPlanService }: Services, userID: number) =>
  mealPlanService
    .get$(userID)
    .pipe(mergeMap((plan): Action[] => [mealPlanFetchError(false), ...storeMealPlan(plan, userID)]));

/** Forgets the stored plan, and loads the one that has replaced it. */
export const loadNewMealPlan = (services: Services, userID: number) =>
  concat([forgetMealPlan(userID)], loadMealPlan(services, userID).pipe(catchFailure<Action>(mealPlanFetchError(true))));

/** Stops a load of the client's plan when a new plan is stored or the old one is removed, because the response is outdated then. */
const untilReplaced = <Value>(actions: ActionStream, userID: number) =>
  takeUntil<Value>(
    actions.pipe(
      ofType(fetchMealPlanDays, forgetMealPlan),
      filter(({ payload }) => payload.userId === userID),
    ),
  );

const fetchEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchMealPlan, refreshNutritionTab),
    switchLoad(refreshNutritionTabInProgress, (action) => {
      const state = getState();
      const userID = services.User.id(state);
      const isOwn = ({ payload }: { payload: { userId: number } }) => payload.userId === userID;
      // If a meal is replaced during this load, the response may lack the new meal. So loads the plan again.
      const swapped = actions.pipe(
        ofType(setMealPlanMeal),
        filter(isOwn),
        map(() => (isInPlace(action) ? inPlace(fetchMealPlan()) : fetchMealPlan())),
      );
      const isPlanInFront = () => services.NavigationService.selectors.placeInFront().endsWith('/MealPlanner');
      // Whether the client's plan is stored, or the client is known to have none.
      const isKnown = isMealPlanKnown(userID)(state);
      return race(loadMealPlan(services, userID), swapped).pipe(
        untilUserSwitched(actions),
        untilReplaced(actions, userID),
        inPlaceOf(action, isKnown, {
          // If a plan is already stored, this load doesn't show or hide the loading indicator, because the indicator may belong
          // to a new plan that is being created.
          progress: isKnown ? undefined : showActivityIndicator,
          fail: (failure) => [
            mealPlanFetchError(true),
            // Shows a message only if the meal plan tab is open and still shows the old plan. Without a plan the tab itself
            // shows the error, and on other screens the user doesn't wait for the plan.
            ...(isKnown && isPlanInFront()
              ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)]
              : []),
          ],
        }),
        startWithEndWith(
          refreshNutritionTabInProgress(isKnown && !isInPlace(action)),
          refreshNutritionTabInProgress(false),
        ),
      );
    }),
  );

/** Loads the plan together with the goals, because the plan decides what the user can do with the nutrition goal. */
const loadForGoalsEpic: Epic = (actions, { getState }, { mealPlanService }) =>
  actions.pipe(
    ofType(fetchGoals, fetchAllGoals),
    mergeMap(({ payload: { userID } }) => {
      const state = getState();
      if (!advancedNutritionCoachingEnabled(state) || inProgress(state) || mealPlanByUserId(userID)(state))
        return EMPTY;
      return mealPlanService.get$(userID).pipe(
        untilReplaced(actions, userID),
        mergeMap((plan): Action[] => storeMealPlan(plan, userID)),
        catchFailure(),
      );
    }),
  );

/** After the server has created a plan, reloads the plan and the nutrition goal, since both were replaced. */
const replacePlan = (request: Observable<unknown>, userID: number, services: Services) =>
  request.pipe(
    endForm(services, () =>
      concat(
        loadNewMealPlan(services, userID),
        defer(() => [getNutritionGoal(), fetchGoals(userID), getDailyNutritionData()]),
      ),
    ),
    answerFailure((failure) => {
      const { code, message } = getErrorResponseData(failure) ?? {};
      const { impossible } = strings.mealPlannerStrings.createMealPlan;
      const isImpossible = code === RefusalCode.mealPlanInput;
      return [isImpossible ? showInfo(impossible.title, impossible.subtitle) : showInfo(error, message || errorSave)];
    }),
    ifConnected,
    startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
  );

const createEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(createMealPlan),
    exhaustRepeats(({ payload: { data, seen } }) =>
      replacePlan(services.mealPlanService.generate$(data, seen), data.userId, services),
    ),
  );

const regenerateEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(regenerateMealPlan),
    exhaustRepeats(({ payload: { data, seen } }) =>
      replacePlan(services.mealPlanService.regenerateMealPlan$(data, seen), data.userId, services),
    ),
  );

const deleteEpic: Epic = (actions, { getState }, { mealPlanService, User }) =>
  actions.pipe(
    ofType(deleteMealPlan),
    mergeMap(() => {
      const userID = User.id(getState());
      return mealPlanService.deleteMealPlan$(userID, getWholeMealPlan(userID)(getState())).pipe(
        mergeMap((): Action[] => storeMealPlan(undefined, userID)),
        catchError(handleServerError(errorDelete)),
        ifConnected,
        startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
      );
    }),
  );

/** Opens the form and reloads the goals, because a new plan changes the nutrition goal. */
const openFormEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openCreateMealPlan),
    mergeMap(() => [navigateTo(RouteNames.CreateMealPlan), inPlace(fetchGoals(User.id(getState())))]),
  );

const openGoalEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openMealPlanGoalChange),
    mergeMap((): Action[] => {
      const state = getState();
      const userID = User.getClientContext(state);
      // If the goal was deleted, the form starts with the plan's values.
      const goal = findNutritionGoal(state, userID) ?? getPlannedGoal(state, userID);
      return [
        resetGoalNutrition(),
        updateGoalNutrition({ trackingType: getPreferredTracking(state, userID), ...goal }),
        navigateTo(RouteNames.NutritionGoalMealPlanner),
      ];
    }),
  );

const acceptTermsEpic: Epic = (actions, { getState }, { userService, User }) =>
  actions.pipe(
    ofType(acceptMealPlannerTos),
    exhaustMap(() => {
      const userID = User.id(getState(), true);
      const accepted = { mealPlannerAcceptedTOS: true };
      return userService.setUserSettings$(userID, accepted).pipe(
        map((): Action => userSettingsDocument(userID, accepted)),
        catchError(handleServerError(errorSave)),
        ifConnected,
      );
    }),
  );

export const planEpics = combineEpics(
  fetchEpic,
  loadForGoalsEpic,
  createEpic,
  regenerateEpic,
  deleteEpic,
  openFormEpic,
  openGoalEpic,
  acceptTermsEpic,
  reloadEpic(['MealPlanner'], () => fetchMealPlan()),
);
