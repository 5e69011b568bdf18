import { useMemo, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { getExcludeByDietaryPreference } from '@/common/nutrition/dietaryPreferences';
import { getUiOptimisedFilters } from '@/common/nutrition/mealPlanOptionLists';
import * as User from '@/common/user/selectors';
import { useSaving } from '@/common/workflow/saving';
import { useForgetOnLeave } from '@/common/workflow/useForgetOnLeave';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { forPressedForm } from '@/core/requests/pressedForm';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  showCancelAlert,
  showClientRegenerateAlert,
  showGoalCreationAlert,
  showOverwriteAlert,
} from '@/feature/nutrition/mealPlanner/components/create/alerts';
import { PlanGoalRows } from '@/feature/nutrition/mealPlanner/components/create/PlanGoalRows';
import { PlanOptionRow } from '@/feature/nutrition/mealPlanner/components/create/PlanOptionRow';
import {
  createPlan,
  getExcludeText,
  getInitialValues,
  type PlanValues,
  shouldShowOverwriteAlert,
} from '@/feature/nutrition/mealPlanner/planForm';
import { mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { MealPlanTypes } from '@/feature/nutrition/mealPlanner/types/plan';
import { useSeenPlan } from '@/feature/nutrition/mealPlanner/useSeenPlan';
import { removeClientSummary } from '@/feature/people/clients/actions/clientSummary';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { ListHint } from '@/feature/progress/goals/components/ListHint';
import { ListTdeeHint } from '@/feature/progress/goals/components/ListTdeeHint';
import { findNutritionGoal } from '@/feature/progress/goals/selectors';
import { getTDEE } from '@/feature/progress/goals/tdee';
import { useLastWeight } from '@/feature/progress/goals/useLastWeight';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { openMultiSelectSheet } from '@/ui/sheets/picker/multiSelectSheet';

const { form } = strings.mealPlannerStrings.createMealPlan;
const { fields } = form;
const leftovers = [removeClientSummary()];
const nothing: Partial<PlanValues> = {};

/** The form for a generated meal plan: the goal and the client's preferences. */
export const CreateMealPlan = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const isClient = useAppSelector(User.isClient);
  // The form keeps the plan with which it was opened, even if a newer one is loaded.
  const [plan] = useState(useAppSelector(mealPlanByUserId(userID)));
  const hasPlan = plan?.mealPlanType === MealPlanTypes.planner;
  const hasPdf = plan?.mealPlanType !== undefined && !hasPlan;
  const seePlan = useSeenPlan(userID);
  const goal = useAppSelector((state) => findNutritionGoal(state, userID));
  const isGoalLoaded = useAppSelector(({ goals }) => goals.list.byId[userID] !== undefined);
  const tdee = useAppSelector(getTDEE);
  const options = useMemo(getUiOptimisedFilters, []);
  // Contains only the values that the user has selected. All others keep following their defaults, such as the calories, whose
  // estimate may still be loading.
  const [chosen, change, entries] = useWorkflow('mealPlan', String(userID), nothing);
  const [isSaving, press] = useSaving(entries);
  const values = { ...getInitialValues(plan, goal?.caloricGoal ?? tdee), ...chosen };
  const ask = (leave: () => void) => showCancelAlert(!hasPlan, leave);
  useUnsaved(() => chosen !== nothing, { entries, ask });
  useForgetOnLeave(RouteNames.CreateMealPlan, leftovers);
  useLastWeight();

  const { caloriesPerDay, mealsPerDay, dietaryPreference, exclude, numberOfSampleDays } = values;
  const locked = getExcludeByDietaryPreference([dietaryPreference]);
  const openExclude = () =>
    openMultiSelectSheet({
      title: fields.exclude,
      data: options.exclude.map((option) => ({ ...option, disabled: locked.includes(option.value) })),
      selectedItems: [...new Set([...exclude, ...locked])],
      onSave: (ticked) => change({ exclude: ticked.filter((one) => !locked.includes(one) || exclude.includes(one)) }),
    });
  const submit = () => {
    const create = forPressedForm(() => createPlan(userID, dispatch, values, seePlan()));
    const askAboutGoal = () => {
      if (shouldShowOverwriteAlert(values, goal, isGoalLoaded)) showOverwriteAlert(create, isGoalLoaded);
      else if (!goal) showGoalCreationAlert(create);
      else if (isClient && hasPlan) showClientRegenerateAlert(create);
      else create();
    };
    // Asks a client before the trainer's PDF is deleted, because clients can't restore it.
    if (isClient && hasPdf) showClientRegenerateAlert(askAboutGoal);
    else askAboutGoal();
  };
  const leave = () => dispatch(navigateBack());
  const cancel = () => (isSaving ? leave() : ask(leave));
  useWayOut(cancel, true);
  return (
    <GoalEditor
      header={
        <EditorHeader
          disabled={isSaving || !caloriesPerDay || !mealsPerDay}
          headerRightText={strings.mealPlannerStrings.clientRegenerateAlert.button}
          onBack={cancel}
          onSave={() => press(submit)}
          title={isClient ? form.clientTitle : form.title}
        />
      }
      isSaving={isSaving}
    >
      <ListSectionTitle text={form.settings} />
      <PlanGoalRows onChange={change} values={values} />
      {goal ? <ListHint text={form.hintWithGoal} /> : <ListTdeeHint />}
      <PlanOptionRow
        onChange={(preference) => change({ dietaryPreference: preference })}
        options={options.dietaryPreference}
        title={fields.dietaryPreference}
        value={dietaryPreference}
      />
      <ListItemLink
        onPress={openExclude}
        size={ListItem.Size.Settings}
        title={fields.exclude}
        value={getExcludeText(exclude)}
      />
      <ListDivider offset={16} />
      <PlanOptionRow
        onChange={(days) => change({ numberOfSampleDays: days })}
        options={options.numberOfSampleDays}
        title={fields.numberOfSampleDays}
        value={numberOfSampleDays}
      />
    </GoalEditor>
  );
};
