import { dayjs } from '@/common/dates/dayjs';
import { type MealName, MealNames } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';

const { breakfast, lunch, dinner, snacks } = strings.mealsDetail;

export const mealNames: Record<MealName, { label: string }> = {
  breakfast: { label: breakfast },
  lunch: { label: lunch },
  dinner: { label: dinner },
  snacks: { label: snacks },
};
export const mealTimeframesSelectData = [
  { value: MealNames.breakfast, label: breakfast },
  { value: MealNames.lunch, label: lunch },
  { value: MealNames.dinner, label: dinner },
  { value: MealNames.snacks, label: snacks },
];

/** Guesses from the time whether a meal is breakfast, lunch, dinner or a snack. The user can change it. */
export const getMealTimeframeByDateTime = (dateTime: string): MealName => {
  const hour = dayjs(dateTime).hour();
  if (hour >= 5 && hour < 11) return MealNames.breakfast;
  if (hour >= 11 && hour < 15) return MealNames.lunch;
  return hour >= 17 && hour < 21 ? MealNames.dinner : MealNames.snacks;
};
