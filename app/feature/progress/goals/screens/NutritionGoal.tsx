import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { roundNutritionNum } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { removeClientSummary } from '@/feature/people/clients/actions/clientSummary';
import {
  closeNutritionGoal,
  resetGoalNutrition,
  saveNutritionGoal,
  updateGoalNutrition,
} from '@/feature/progress/goals/actions';
import { GoalEditor } from '@/feature/progress/goals/components/GoalEditor';
import { ListHint } from '@/feature/progress/goals/components/ListHint';
import { ListTdeeHint } from '@/feature/progress/goals/components/ListTdeeHint';
import { ListTrackingSettings } from '@/feature/progress/goals/components/ListTrackingSettings';
import { buildVarianceOptions } from '@/feature/progress/goals/goalHelpers';
import { changeCalories, isNutritionGoalChanged, toNutritionRequest } from '@/feature/progress/goals/macros';
import { getNutritionGoal, isConnectedToMealPlan } from '@/feature/progress/goals/selectors';
import {
  type MacroType,
  macroTypes,
  type NutritionGoalState,
  type NutritionGoalType,
} from '@/feature/progress/goals/types';
import { useGoalForm } from '@/feature/progress/goals/useGoalForm';
import { useLastWeight } from '@/feature/progress/goals/useLastWeight';
import { HintButton } from '@/ui/buttons/action/HintButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemInput } from '@/ui/list/ListItemInput';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListItemSelect } from '@/ui/list/ListItemSelect';
import { ListSection } from '@/ui/list/ListSection';
import { EditorHeader } from '@/ui/navbar/EditorHeader';

const { nutrition } = strings.goals;
const leftovers = [resetGoalNutrition(), removeClientSummary()];

const labels: Record<MacroType, string> = {
  protein: nutrition.proteinGoal,
  carbs: nutrition.carbsGoal,
  fat: nutrition.fatGoal,
};
const fixed: Record<NutritionGoalType, MacroType[]> = {
  calorieOnly: [],
  protein: [macroTypes.protein],
  fullMacros: Object.values(macroTypes),
};
/** Formats a macro, such as "180g   30%". A browser would merge normal spaces into one, so these are non-breaking. */
const getMacrosLabel = (goal: NutritionGoalState, macro: MacroType) => {
  const round = (value: number | null) => roundNutritionNum(value ?? 0);
  return `${round(goal[`${macro}Grams`])}g\u00A0\u00A0\u00A0${round(goal[`${macro}Percent`])}%`;
};

/** The form for the calories and macros that a client should eat per day. */
export const NutritionGoal = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const goal = useAppSelector(getNutritionGoal);
  const isConnected = useAppSelector(isConnectedToMealPlan);
  useLastWeight();
  const { id, caloricGoal, goalType } = goal;
  const { isSaving, save, leave } = useGoalForm({
    route: RouteNames.NutritionGoal,
    goal,
    update: updateGoalNutrition,
    isChanged: isNutritionGoalChanged(goal),
    onLeave: () => dispatch(closeNutritionGoal()),
    leftovers,
  });

  const deviation = goal.nutritionDeviation ?? 0;
  const openMacros = () => dispatch(navigateTo(RouteNames.Macros));
  return (
    <GoalEditor
      header={
        <EditorHeader
          disabled={isSaving || !caloricGoal}
          isNew={!id}
          onBack={leave}
          onSave={() => save(saveNutritionGoal(id, userID, toNutritionRequest(goal)))}
          title={nutrition.title}
        />
      }
      isSaving={isSaving}
    >
      <ListItemInput
        disabled={isConnected}
        onChange={(text) => dispatch(updateGoalNutrition(changeCalories(goal, text ? Number(text) : null)))}
        title={nutrition.calories}
        value={caloricGoal ?? ''}
        wholeNumber
      />
      <ListDivider offset={16} />
      {isConnected ? <ListHint text={nutrition.lockedByMealPlan} /> : <ListTdeeHint />}
      <ListItemLink
        onPress={() => dispatch(navigateTo(RouteNames.NutritionGoalType))}
        size={ListItem.Size.Settings}
        title={nutrition.goalType}
        value={strings.goals.goalType[goalType]}
      />
      {fixed[goalType].map((macro) => (
        <View key={macro}>
          <ListDivider offset={16} />
          <ListItemLink
            onPress={openMacros}
            size={ListItem.Size.Settings}
            title={labels[macro]}
            value={getMacrosLabel(goal, macro)}
          />
        </View>
      ))}
      <ListSection />
      <View style={styles.row}>
        <View style={styles.select}>
          <ListItemSelect
            data={buildVarianceOptions(10)}
            defaultValue={deviation}
            linkText={`${deviation}%`}
            onSave={(value) => dispatch(updateGoalNutrition({ nutritionDeviation: value }))}
            title={nutrition.deviation}
          />
        </View>
        <HintButton subtitle={nutrition.deviationHint} title={nutrition.deviation} />
      </View>
      <ListSection />
      <ListTrackingSettings trackingType={goal.trackingType} />
    </GoalEditor>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 16, backgroundColor: 'white' },
  select: { flex: 1 },
});
