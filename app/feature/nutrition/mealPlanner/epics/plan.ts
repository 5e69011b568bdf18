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
  switchMap,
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
import { inPlace, inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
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

/** The same for one that has taken the place of what is known. */
export const loadNewMealPlan = (services: Services, userID: number) =>
  concat([forgetMealPlan(userID)], loadMealPlan(services, userID).pipe(catchFailure<Action>(mealPlanFetchError(true))));

const fetchEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchMealPlan, refreshNutritionTab),
    switchMap((action) => {
      const state = getState();
      const userID = services.User.id(state);
      const isOwn = ({ payload }: { payload: { userId: number } }) => payload.userId === userID;
      // A swapped meal is newer than the answer, which may tell of somebody else's swap: the next one has both.
      const swapped = actions.pipe(
        ofType(setMealPlanMeal),
        filter(isOwn),
        map(() => (isInPlace(action) ? inPlace(fetchMealPlan()) : fetchMealPlan())),
      );
      // Another plan is newer in all.
      const replaced = actions.pipe(ofType(fetchMealPlanDays, forgetMealPlan), filter(isOwn));
      // That there is no plan is known, too.
      const isKnown = isMealPlanKnown(userID)(state);
      // This load may replace one that follows a change. Then the held plan is still wrong.
      const isSilent = isInPlace(action) && !state.nutritionReducer.refreshInProgress;
      return race(loadMealPlan(services, userID), swapped).pipe(
        untilUserSwitched(actions),
        takeUntil(replaced),
        inPlaceOf(action, isKnown && isSilent, {
          // The loader may stand there for a plan that is being made.
          progress: isKnown ? undefined : showActivityIndicator,
          fail: (failure) => [
            mealPlanFetchError(true),
            // Without a plan the tab itself says so.
            ...(isKnown ? [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)] : []),
          ],
        }),
        startWithEndWith(refreshNutritionTabInProgress(isKnown && !isSilent), refreshNutritionTabInProgress(false)),
      );
    }),
  );

/** What can be done with a nutrition goal hangs on the plan that was made for it. */
const loadForGoalsEpic: Epic = (actions, { getState }, { mealPlanService }) =>
  actions.pipe(
    ofType(fetchGoals, fetchAllGoals),
    mergeMap(({ payload: { userID } }) => {
      const state = getState();
      if (!advancedNutritionCoachingEnabled(state) || inProgress(state) || mealPlanByUserId(userID)(state))
        return EMPTY;
      return mealPlanService.get$(userID).pipe(
        mergeMap((plan): Action[] => storeMealPlan(plan, userID)),
        catchFailure(),
      );
    }),
  );

/** Once the server has made a plan, the old one is gone, and so is the nutrition goal that it followed. */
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

const openFormEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openCreateMealPlan),
    map(() => navigateTo(RouteNames.CreateMealPlan)),
  );

const openGoalEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openMealPlanGoalChange),
    mergeMap((): Action[] => {
      const state = getState();
      const userID = User.getClientContext(state);
      // A goal that was deleted comes back as the plan has it.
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
