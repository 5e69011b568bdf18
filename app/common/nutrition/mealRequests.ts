import { APIDateTimeFormat, APITimeFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import {
  CopyMealMode,
  type MealCopyRequest,
  type MealName,
  type MealToCopy,
  type MealToTrack,
  type MealTrackRequest,
  type SelectedMeal,
} from '@/common/nutrition/types';

export const getMealToTrackObject = (
  mealTemplateId: number,
  multiplier: number,
  toMealType: MealName,
): MealToTrack => ({
  mealTemplateId,
  toMealTime: dayjs().format(APITimeFormat),
  toMealType,
  mode: CopyMealMode.add,
  multiplier,
});

/** The ticked templates that are loaded, as meals to log under one time of day. */
export const getMealsToTrack = (
  selected: readonly SelectedMeal[],
  templates: Readonly<Record<number, object | undefined>>,
  toMealType: MealName,
) =>
  selected.flatMap(({ id, multiplier }) =>
    typeof id === 'number' && templates[id] ? getMealToTrackObject(id, multiplier, toMealType) : [],
  );

export const getMealToCopyObject = (
  mealGuid: string,
  fromDate: string,
  multiplier: number,
  name: MealName,
): MealToCopy => ({
  mealGuid,
  fromDate,
  name,
  toMealTime: dayjs().format(APIDateTimeFormat),
  mode: CopyMealMode.add,
  multiplier,
});

/** The ticked meals of past days, to log again under one time of day. */
export const getMealsToCopy = (
  selected: readonly SelectedMeal[],
  pastMeals: readonly { mealGuid: string; fromDate: string }[],
  name: MealName,
) =>
  selected.flatMap(({ id, multiplier }) => {
    const meal = pastMeals.find(({ mealGuid }) => mealGuid === id);
    return meal ? getMealToCopyObject(meal.mealGuid, meal.fromDate, multiplier, name) : [];
  });

/** One request for each meal on each day, day by day. */
export const getMealsToTrackPayload = (
  dates: readonly string[],
  meals: readonly MealToTrack[],
  userId: number,
): MealTrackRequest[] =>
  dates.flatMap((date) => meals.map((meal) => ({ ...meal, userId, toDate: getAPIFormattedDate(date) })));

export const getMealsToCopyPayload = (
  dates: readonly string[],
  meals: readonly MealToCopy[],
  userID: number,
): MealCopyRequest[] =>
  dates.flatMap((date) =>
    meals.map(({ fromId, fromDate, name, ...meal }) => ({
      ...meal,
      userID,
      fromID: fromId,
      fromDate: fromDate && getAPIFormattedDate(fromDate),
      toDate: getAPIFormattedDate(date),
      toName: name ?? getMealTimeframeByDateTime(date),
    })),
  );
