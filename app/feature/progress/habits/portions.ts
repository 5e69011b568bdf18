import { strings } from '@/core/strings/strings';
import {
  HABIT_TYPES,
  NUTRITION_PORTION_TYPE,
  type NutritionPortion,
  type PortionType,
} from '@/feature/progress/habits/types';

const { CARBS, FAT, PROTEIN, VEGGIES } = NUTRITION_PORTION_TYPE;

/** All types of portions, in the order in which a plate is filled. */
const ALL: readonly PortionType[] = [PROTEIN, VEGGIES, CARBS, FAT];

/** The portions that each habit with hand portions measures. */
const portionsOf: Partial<Record<string, readonly PortionType[]>> = {
  [HABIT_TYPES.eatProtein]: [PROTEIN],
  [HABIT_TYPES.eatVeggies]: [VEGGIES],
  [HABIT_TYPES.eatComplexCarbs]: [CARBS],
  [HABIT_TYPES.eatGoodFats]: [FAT],
  [HABIT_TYPES.followPortionGuides]: ALL,
};

export const isPortionGuide = (habitType: string) => habitType in portionsOf;

const units: Record<PortionType, [one: string, more: string]> = {
  carbs: ['hand cup', 'hand cups'],
  protein: ['palm', 'palms'],
  fat: ['thumb', 'thumbs'],
  veggies: ['fist', 'fists'],
};
export const getPortionUnit = (portionType: PortionType, count = 0) => units[portionType][count > 1 ? 1 : 0];

/** Returns texts like "2 palms". */
export const displayNutritionValue = (portionType: PortionType, amount = 0) =>
  `${amount} ${getPortionUnit(portionType, amount)}`;

export type Portion = { id: PortionType; title: string; value?: number };

/** Returns the portions that a habit measures with the hand, with their amounts. */
export const getPortionTypeByHabitType = (
  habitType: string,
  amounts: Partial<Pick<NutritionPortion, PortionType>> = {},
): Portion[] =>
  (portionsOf[habitType] ?? []).map((id) => ({
    id,
    title: strings.habit.nutrtionPortionGuides[id],
    value: amounts[id],
  }));

const { meals, mealsNotSet } = strings.habit.nutrtionPortionGuides;
export const displayNumberOfMeals = (count: number) => (count ? meals(count) : mealsNotSet);
export const numberOfMealsList = [0, 1, 2, 3, 4, 5, 6, 7, 8].map((value) => ({
  value,
  label: displayNumberOfMeals(value),
}));
