import { formatNumber } from '@/common/nutrition/formatNumber';
import { type DailyNutrition, NutritionSourceType, type NutritionTargets } from '@/common/nutrition/types';

export const NutritionGoalDataTypes = { BELOW: 'below', OVER: 'over', MATCH: 'match' } as const;
type NutritionGoalDataType = (typeof NutritionGoalDataTypes)[keyof typeof NutritionGoalDataTypes];

/** `progress` says how far to fill the bar, from 0 to 1. If the goal is 0, `progress` is the eaten amount instead. */
export type NutrientGoalProgress = { goal: number; progress: number; type: NutritionGoalDataType };

// The highest amount within the allowed deviation. Multiplies before dividing, so that whole numbers have no rounding errors.
export const getUpperValueDeviation = (target: number, percent: number) => Math.ceil((target * (100 + percent)) / 100);
/** The lowest amount within the allowed deviation. */
export const getLowerValueDeviation = (target: number, percent: number) => Math.floor((target * (100 - percent)) / 100);

/** True if the amount differs from its target by no more than the allowed percentage. */
export const isWithinNutritionDeviation = (eaten: number, target: number, percent: number) =>
  getLowerValueDeviation(target, percent) <= eaten && eaten <= getUpperValueDeviation(target, percent);

const { BELOW, OVER, MATCH } = NutritionGoalDataTypes;

const compare = (goal: number | undefined, eaten = 0, percent = 0): NutrientGoalProgress | null => {
  if (goal === undefined) return null;
  if (goal === 0) return { goal, progress: eaten, type: eaten > 0 ? OVER : MATCH };
  if (isWithinNutritionDeviation(eaten, goal, percent)) return { goal, progress: 1, type: MATCH };
  if (eaten >= 2 * goal) return { goal, progress: 1, type: OVER };
  // If the client has eaten more than the target, the bar starts again from 0.
  if (eaten > goal) return { goal, progress: (eaten % goal) / goal, type: OVER };
  return { goal, progress: eaten / goal, type: BELOW };
};

/** Compares what a client ate on one day with the targets. The allowed deviation comes from the day's own goal. */
export const buildDailyNutritionGoal = (targets: NutritionTargets = {}, day?: DailyNutrition) => {
  const percent = day?.goal?.nutritionDeviation;
  const progress = {
    calories: compare(targets.caloricGoal, day?.calories, percent),
    protein: compare(targets.proteinGrams, day?.proteinGrams, percent),
    fat: compare(targets.fatGrams, day?.fatGrams, percent),
    carbs: compare(targets.carbsGrams, day?.carbsGrams, percent),
  };
  const set = Object.values(progress).filter((one) => one !== null);
  return {
    ...progress,
    hitDailyGoal: set.length > 0 && set.every(({ type }) => type === MATCH),
    mealsAdded: day?.meals?.length ?? 0,
    isNull: !day,
  };
};

/** Returns two texts, such as "20g remaining" and "5g over". The component shows the one that applies. */
export const calculateNutritionGoalProgress = (goal = 0, value = 0, unit = '') => {
  const remaining = formatNumber(goal - formatNumber(value), 2);
  return { remainingGoal: `${remaining}${unit} remaining`, overGoal: `${-remaining}${unit} over` };
};

/** True if the day's nutrition comes from a partner app that is connected. */
export const mealTrackerConnected = (
  { mfpConnected = false, fitbitConnected = false }: { mfpConnected?: boolean; fitbitConnected?: boolean },
  source?: NutritionSourceType,
) => (source === NutritionSourceType.fitbit && fitbitConnected) || (source === NutritionSourceType.mFP && mfpConnected);
