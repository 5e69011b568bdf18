import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import type { AddMealRequest, MealCopyRequest } from '@/common/nutrition/types';
import type { AddMeal, CopyMeal } from '@/feature/nutrition/mealTracker/types';

/** Returns the days on which to log the meal. Without `dates`, that is today. */
export const getDaysOf = ({ dates }: AddMeal) =>
  dates.length ? dates.map((date) => getAPIFormattedDate(date)) : [getAPIFormattedDate()];

export const buildAddRequests = (meal: AddMeal, userID: number): AddMealRequest[] => {
  const { description, mealTimeframe: name, mealTime, foods, mode } = meal;
  return getDaysOf(meal).map((date) => ({ description, name, userID, date, mealTime, foods, mode }));
};

export const buildCopyRequest = (copy: CopyMeal, userID: number): MealCopyRequest => {
  const { fromId, fromDate, toDate, mealGuid, mode, toMealTime, name } = copy;
  return {
    userID,
    fromID: fromId,
    fromDate: fromDate && getAPIFormattedDate(fromDate),
    toDate: getAPIFormattedDate(toDate),
    mealGuid: mealGuid ?? undefined,
    mode,
    toMealTime,
    toName: name ?? getMealTimeframeByDateTime(toDate),
  };
};
