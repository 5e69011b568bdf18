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

/**
 * Returns the current time, for a meal to log. Meals that are logged together get different seconds of the same minute.
 * If a response is lost, the app uses the time to find out which of the meals the server has logged.
 */
const getTimeToLog = (place: number) => {
  const now = dayjs();
  return now.second((now.second() + place) % 60);
};

export const getMealToTrackObject = (
  mealTemplateId: number,
  multiplier: number,
  toMealType: MealName,
  place = 0,
): MealToTrack => ({
  mealTemplateId,
  toMealTime: getTimeToLog(place).format(APITimeFormat),
  toMealType,
  mode: CopyMealMode.add,
  multiplier,
});

/** Converts the selected meal templates to meals that are logged for one time of day. Leaves out templates that aren't loaded. */
export const getMealsToTrack = (
  selected: readonly SelectedMeal[],
  templates: Readonly<Record<number, object | undefined>>,
  toMealType: MealName,
) =>
  selected.flatMap(({ id, multiplier }, place) =>
    typeof id === 'number' && templates[id] ? getMealToTrackObject(id, multiplier, toMealType, place) : [],
  );

export const getMealToCopyObject = (
  mealGuid: string,
  fromDate: string,
  multiplier: number,
  name: MealName,
  place = 0,
): MealToCopy => ({
  mealGuid,
  fromDate,
  name,
  toMealTime: getTimeToLog(place).format(APIDateTimeFormat),
  mode: CopyMealMode.add,
  multiplier,
});

/** Converts the selected meals of past days to meals that are logged again, all for one time of day. */
export const getMealsToCopy = (
  selected: readonly SelectedMeal[],
  pastMeals: readonly { mealGuid: string; fromDate: string }[],
  name: MealName,
) =>
  selected.flatMap(({ id, multiplier }, place) => {
    const meal = pastMeals.find(({ mealGuid }) => mealGuid === id);
    return meal ? getMealToCopyObject(meal.mealGuid, meal.fromDate, multiplier, name, place) : [];
  });

/** Creates one request for each meal on each day, sorted by day. */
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
