import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack, openTab } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { regenerateMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { PlanGoalRows } from '@/feature/nutrition/mealPlanner/components/create/PlanGoalRows';
import { getInitialGoalValues } from '@/feature/nutrition/mealPlanner/planForm';
import { mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { PlanGoalValues } from '@/feature/nutrition/mealPlanner/types/plan';
import { useSeenPlan } from '@/feature/nutrition/mealPlanner/useSeenPlan';
import { removeClientSummary } from '@/feature/people/clients/actions/clientSummary';
import { resetGoalNutrition, saveNutritionGoal, updateGoalNutrition } from '@/feature/progress/goals/actions';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { ListHintWithLink } from '@/feature/progress/goals/components/ListHintWithLink';
import { ListTdeeHint } from '@/feature/progress/goals/components/ListTdeeHint';
import { ListTrackingSettings } from '@/feature/progress/goals/components/ListTrackingSettings';
import { isNutritionGoalChanged, toNutritionRequest } from '@/feature/progress/goals/macros';
import { getNutritionGoal } from '@/feature/progress/goals/selectors';
import { getTDEE } from '@/feature/progress/goals/tdee';
import { useGoalForm } from '@/feature/progress/goals/useGoalForm';
import { useLastWeight } from '@/feature/progress/goals/useLastWeight';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { EditorHeader } from '@/ui/navbar/EditorHeader';

const { form } = strings.nutritionGoalMealPlanner.nutritionGoal;
const leftovers = [resetGoalNutrition(), removeClientSummary()];
const nothing: Partial<PlanGoalValues> = {};

/** The nutrition goal of a generated meal plan. A change creates a new plan. */
export const NutritionGoalMealPlanner = () => {
  const dispatch = useDispatch();
  const userId = useAppSelector(User.getClientContext);
  const [begun] = useState(useAppSelector(mealPlanByUserId(userId)));
  const seePlan = useSeenPlan(userId);
  const goal = useAppSelector(getNutritionGoal);
  const tdee = useAppSelector(getTDEE);
  useLastWeight();
  const initial = getInitialGoalValues(begun, goal.caloricGoal ?? tdee);
  const [chosen, change] = useWorkflow('mealPlanGoal', String(userId), nothing);
  // `goal.plan` has plan settings from an earlier attempt: the server refused them after the user had left the form, so the
  // form shows them again.
  const edited = { ...goal, plan: { ...goal.plan, ...chosen } };
  const values = { ...initial, ...edited.plan };
  const { isSaving, save, leave } = useGoalForm({
    route: RouteNames.NutritionGoalMealPlanner,
    goal: edited,
    update: updateGoalNutrition,
    isChanged: !isEqual(values, initial) || isNutritionGoalChanged(goal),
    onLeave: () => dispatch(navigateBack()),
    leftovers,
  });

  const { caloriesPerDay, mealsPerDay, macroSplit } = values;
  const { trackingType } = goal;
  const submit = () => {
    if (!caloriesPerDay || !mealsPerDay) return;
    if (isEqual(values, initial)) {
      // Only the tracking settings have changed, so the plan and its meals stay.
      save(saveNutritionGoal(goal.id, userId, toNutritionRequest(goal)));
    } else {
      const wanted = { userId, caloriesTarget: caloriesPerDay, mealsPerDay, macroSplit, trackingType };
      save(regenerateMealPlan(wanted, seePlan()));
    }
  };
  return (
    <GoalEditor
      header={
        <EditorHeader
          disabled={isSaving || !caloriesPerDay || !mealsPerDay}
          onBack={leave}
          onSave={submit}
          title={strings.goals.nutrition.title}
        />
      }
      isSaving={isSaving}
    >
      <ListSectionTitle text={form.dailyNutritionHeader} />
      <PlanGoalRows onChange={change} values={values} />
      <ListTdeeHint />
      <ListHintWithLink
        finishText={form.changingGoalHintFinish}
        hint={{ title: form.smartPlanLink, subtitle: form.changingGoalToolTip }}
        linkName={form.smartPlanLink}
        onPress={() => dispatch(openTab('MealPlanner', true))}
        startText={form.changingGoalHintStart}
      />
      <ListDivider />
      <ListSectionTitle text={form.mealTrackingHeader} />
      <ListTrackingSettings trackingType={trackingType} />
    </GoalEditor>
  );
};
