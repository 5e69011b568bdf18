import { concat, filter, map, mergeMap, of, switchMap } from 'rxjs';
import { closeScreen, navigateBack, navigateTo, openTab } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { findUnsaved } from '@/common/navigation/unsaved';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { keepEntries } from '@/common/workflow/saving';
import { setAside } from '@/common/workflow/setAside';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getNutritionGoal } from '@/feature/nutrition/dailyNutrition/actions';
import {
  openCreateMealPlan,
  openMealPlanGoalChange,
  storeMealPlan,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { advancedNutritionCoachingEnabled } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { removeClientSummary } from '@/feature/people/clients/actions/clientSummary';
import { setClientContext } from '@/feature/people/clients/actions/session';
import { getClientSummaryObservable } from '@/feature/progress/celebration/clientSummary';
import {
  closeCustomGoal,
  closeNutritionGoal,
  closeWeightGoal,
  fetchAllGoals,
  loadLastWeight,
  openAddGoal,
  openAllGoals,
  openAllGoalsAndHabits,
  openCustomGoal,
  openNutritionGoal,
  openWeightGoal,
  resetGoalCustom,
  resetGoalNutrition,
  resetGoalWeight,
  updateGoalCustom,
  updateGoalNutrition,
  updateGoalWeight,
} from '@/feature/progress/goals/actions';
import { getNutritionGoalType } from '@/feature/progress/goals/goalHelpers';
import { getGoalsFromState, getPlannedGoal, getPreferredTracking } from '@/feature/progress/goals/selectors';

const { AllGoals, Macros, MealTracking, NutritionGoalType, PastHabitsGoals } = RouteNames;

/** The form of an existing goal slides up, the form of a new goal comes from the side. */
const transitionOf = (id?: number) => ({
  transition: { type: id ? TRANSITION_TYPES.SLIDE_VERTICAL : TRANSITION_TYPES.SLIDE_HORIZONTAL },
});

const findGoal = (state: RootState, userID: number, id?: number) =>
  getGoalsFromState(state, userID).find((goal) => goal.id === id);

// The following epics reset the goal in the store before they open its form. `setAside` keeps the unsaved entries of the last
// form until that form is opened again.

const openCustomGoalEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openCustomGoal),
    mergeMap(({ payload: { id, userID } }) => {
      const state = getState();
      const goal = findGoal(state, userID, id);
      return [
        ...setAside(RouteNames.CustomGoal, state.goals.customGoal),
        resetGoalCustom(),
        ...(goal ? [updateGoalCustom({ id: goal.id, text: goal.text ?? '', seen: goal.text })] : []),
        navigateTo(RouteNames.CustomGoal, transitionOf(id)),
      ];
    }),
  );

const openWeightGoalEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(openWeightGoal),
    mergeMap(({ payload: { id, userID } }) => {
      const state = getState();
      const goal = findGoal(state, userID, id);
      const { weightGoal = null, currentWeight = null } = goal ?? {};
      return [
        ...setAside(RouteNames.WeightGoal, state.goals.weightGoal),
        resetGoalWeight(),
        ...(goal ? [updateGoalWeight({ id: goal.id, weightGoal, currentWeight, seen: weightGoal })] : []),
        navigateTo(RouteNames.WeightGoal, transitionOf(id)),
      ];
    }),
  );

const pages: string[] = [Macros, MealTracking, NutritionGoalType] satisfies RouteName[];
/**
 * Closes the pages that the form of a nutrition goal has opened. They edit the same record in the store as the form, so
 * they would change the goal that is opened next. Entered macros are kept until the page is opened again.
 */
const closePages = ({ NavigationService }: Services) => {
  for (const form of findUnsaved('macros')) keepEntries(form);
  const routes = NavigationService.selectors.getSnapshot()?.routes ?? [];
  return routes.filter(({ name }) => pages.includes(name)).map(({ key }) => closeScreen(key));
};

const openNutritionGoalEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openNutritionGoal),
    mergeMap(({ payload: { id, userID } }) => {
      const state = getState();
      const goal = id ? findGoal(state, userID, id) : getPlannedGoal(state, userID);
      return [
        ...closePages(services),
        ...setAside(RouteNames.NutritionGoal, state.goals.nutritionGoal),
        resetGoalNutrition(),
        updateGoalNutrition({
          trackingType: getPreferredTracking(state, userID),
          ...goal,
          goalType: getNutritionGoalType(goal),
        }),
        navigateTo(RouteNames.NutritionGoal, transitionOf(id)),
        // Load the client's profile, from which the form estimates the calories per day.
        getUserProfiles([userID]),
      ];
    }),
  );

/** Loads the client's last weight. Weight goals and the estimate of the calories per day need it. */
const loadClientSummaryEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openWeightGoal, openNutritionGoal, openCreateMealPlan, openMealPlanGoalChange, loadLastWeight),
    switchMap(() =>
      concat(of(removeClientSummary()), getClientSummaryObservable(getState(), services)).pipe(
        untilUserSwitched(actions),
      ),
    ),
  );

/** Loads the client's meal plan, because a plan that was made for a nutrition goal locks the goal. */
const loadMealPlanEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openNutritionGoal),
    filter(() => advancedNutritionCoachingEnabled(getState())),
    switchMap(({ payload: { userID } }) =>
      services.mealPlanService.get$(userID).pipe(
        mergeMap((plan) => storeMealPlan(plan, userID)),
        catchFailure(),
      ),
    ),
  );

const closeGoalEpic: Epic = (actions) =>
  actions.pipe(
    ofType(closeCustomGoal, closeWeightGoal),
    map(() => navigateBack()),
  );

const closeNutritionGoalEpic: Epic = (actions) =>
  actions.pipe(
    ofType(closeNutritionGoal),
    mergeMap(() => [getNutritionGoal(), navigateBack()]),
  );

const openAddGoalEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAddGoal),
    map(({ payload: { fromType } }) => {
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      return navigateTo(RouteNames.AddGoal, { title: strings.goals.addTitle, fromType, transition });
    }),
  );

const { allTitle, allTitleOf } = strings.goals;

const openAllGoalsEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openAllGoals),
    mergeMap(({ payload }) => {
      const state = getState();
      const userID = payload.userID ?? User.getClientContext(state);
      const title = User.isTrainer(state) ? allTitleOf(User.profileById(state, userID)?.firstName ?? '') : allTitle;
      return [
        ...(payload.userID ? [setClientContext(userID)] : []),
        // The goals of another client may already be open. With `clientID`, `navigateTo` opens a new screen for this client.
        navigateTo(AllGoals, { title, clientID: payload.userID }),
        fetchAllGoals(userID),
      ];
    }),
  );

const openAllGoalsAndHabitsEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openAllGoalsAndHabits),
    mergeMap(({ payload }) => [
      ...(payload.userID ? [setClientContext(payload.userID)] : []),
      fetchAllGoals(payload.userID ?? User.getClientContext(getState())),
      openTab('GoalsAndHabits', true),
    ]),
  );

export const openEpics = combineEpics(
  openAddGoalEpic,
  openCustomGoalEpic,
  openWeightGoalEpic,
  openNutritionGoalEpic,
  loadClientSummaryEpic,
  loadMealPlanEpic,
  closeGoalEpic,
  closeNutritionGoalEpic,
  openAllGoalsEpic,
  openAllGoalsAndHabitsEpic,
  reloadEpic([AllGoals, 'GoalsAndHabits', PastHabitsGoals], (_, state) => fetchAllGoals(User.getClientContext(state))),
);
