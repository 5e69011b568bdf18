import { colorTable } from '@/common/theme/colorTable';
import type { UnitsRecord } from '@/common/units/types';
import { roundNutritionNum } from '@/common/units/units';
import { strings } from '@/core/strings/strings';
import {
  type GoalProgress,
  type GoalRecord,
  type GoalTileData,
  goalTypes,
  type MacroSplit,
  type MacroType,
  type MealTrackingType,
  macroTypes,
  type NutritionGoalType,
  nutritionGoalTypes,
} from '@/feature/progress/goals/types';
import { PLAN_STATUS } from '@/feature/progress/habits/types';

const { addNew, fitness, nutrition, shortNutrition, tile, titleHeader } = strings.goals;

const caloriesPerGram: Record<MacroType, number> = { protein: 4, carbs: 4, fat: 9 };

export const getCaloriesFromGrams = (grams: number, macro: MacroType) => grams * caloriesPerGram[macro];
/** Returns the share of the calories that a macro provides, in percent. Returns 0 if there are no calories. */
export const getPercentFromGrams = (totalCalories: number, grams: number, macro: MacroType) =>
  totalCalories ? (getCaloriesFromGrams(grams, macro) / totalCalories) * 100 : 0;
export const getGramsFromPercent = (calories: number, percent: number, macro: MacroType) =>
  (calories * percent) / 100 / caloriesPerGram[macro];

export const getNutritionGoalType = (goal: Partial<MacroSplit> = {}): NutritionGoalType => {
  if (goal.carbsPercent && goal.fatPercent) return nutritionGoalTypes.fullMacros;
  return goal.proteinPercent ? nutritionGoalTypes.protein : nutritionGoalTypes.calorieOnly;
};

/** The short text of a nutrition goal in lists of clients. */
export const formatNutritionGoalText = (goal: GoalRecord) =>
  shortNutrition[getNutritionGoalType(goal)](goal.caloricGoal ?? 0, roundNutritionNum(goal.proteinGrams ?? 0));

export const getTrackingTypeString = (trackingType: MealTrackingType) =>
  strings.goals.mealTrackingType[trackingType].title;

/** Returns the options for a goal's deviation: how many percent a day's values may be above or below those of the goal. */
export const buildVarianceOptions = (max: number) =>
  Array.from({ length: max + 1 }, (_, value) => ({ label: `${value}%`, value }));

const formatNutritionTitle = (goal: GoalRecord) => {
  const title = tile.calories(goal.caloricGoal ?? 0);
  const details: Record<NutritionGoalType, string> = {
    calorieOnly: '',
    protein: tile.protein(roundNutritionNum(goal.proteinGrams ?? 0)),
    fullMacros: tile.macroSplit,
  };
  return title + details[getNutritionGoalType(goal)];
};

const labels: Record<MacroType, string> = {
  protein: nutrition.proteinGoal,
  carbs: nutrition.carbsGoal,
  fat: nutrition.fatGoal,
};
const formatProgressData = (goal: GoalRecord, macro: MacroType): GoalProgress => {
  const progress = goal[`${macro}Percent`] ?? 0;
  return {
    progress,
    color: colorTable.macroColors[macro],
    progressValue: `${roundNutritionNum(goal[`${macro}Grams`] ?? 0)}g`,
    label: labels[macro],
    progressLabel: String(roundNutritionNum(progress)),
  };
};

const formatNutritionProgressBar = (goal: GoalRecord): GoalProgress[] | undefined => {
  const [protein, carbs, fat] = Object.values(macroTypes).map((macro) => formatProgressData(goal, macro));
  const rest = {
    progress: 100 - protein.progress,
    color: colorTable.colors.lightGray,
    progressValue: '',
    label: nutrition.carbsAndFatGoal,
  };
  const bars = { calorieOnly: undefined, protein: [protein, rest], fullMacros: [protein, carbs, fat] };
  return bars[getNutritionGoalType(goal)];
};

const barOf = (progress: number) => [{ progress, color: colorTable.colors.green2 }];

/**
 * Returns the progress from the start weight to the target weight in percent. It is 0 if the client moves away from the target.
 */
const getWeightProgress = ({ weightGoal, startWeight = 0, currentWeight = startWeight }: GoalRecord) => {
  if (!weightGoal) return 0;
  const way = weightGoal - startWeight;
  return way ? Math.min(Math.max(((currentWeight - startWeight) / way) * 100, 0), 100) : 0;
};

const kindNames: Partial<Record<string, string>> = { fitnessGoal: fitness.title, habitGoal: addNew.habitGoal.title };

type Drawn = Pick<GoalTileData, 'title' | 'currentProgress' | 'progressBar'>;
const draw = (goal: GoalRecord, unit: UnitsRecord['unitWeight']): Drawn => {
  switch (goal.type) {
    case goalTypes.nutrition:
      return { title: formatNutritionTitle(goal), progressBar: formatNutritionProgressBar(goal) };
    case goalTypes.weight: {
      const { weightGoal, currentWeight } = goal;
      return {
        title: weightGoal ? tile.weight(weightGoal, unit) : addNew.weightGoal.title,
        currentProgress: currentWeight ? { value: currentWeight, unit } : undefined,
        progressBar: barOf(getWeightProgress(goal)),
      };
    }
    default: {
      const { type, text, progress = 0 } = goal;
      const title = text || (kindNames[type] ?? addNew.textGoal.title);
      return { title, currentProgress: { value: progress, unit: '%' }, progressBar: barOf(progress) };
    }
  }
};

/** Converts goals to the data of their tiles. */
export const getTileData = (goals: GoalRecord[], unitWeight: UnitsRecord['unitWeight']): GoalTileData[] =>
  goals.map((goal) => ({ id: goal.id, type: goal.type, achieved: goal.achieved, ...draw(goal, unitWeight) }));

const { CURRENT, PAST, UPCOMING } = PLAN_STATUS;

/** Only trainers can plan ahead, so only they can choose the upcoming time frame. */
export const getTimeFrameDropdownList = (isTrainer: boolean) =>
  [CURRENT, ...(isTrainer ? [UPCOMING] : []), PAST].map((type) => ({ text: titleHeader[type], type }));
