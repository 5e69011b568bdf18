/*
 * Answers requests for daily nutrition: reading days, changing their meals, copying meals and
 * tracking them from templates. Days and meals are found and changed through the helpers in
 * nutritionDays, while this code checks the input and builds each meal. Foods pass through
 * checkFoods before they are stored, after any scaling, so the calorie limit applies to the final
 * amounts. Meal photos arrive separately as uploads and are attached to a meal that already
 * exists.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { MAX_CALORIES_PER_MEAL, sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import {
  type AddMealRequest,
  type DailyNutrition,
  type MealCopyRequest,
  type MealFoodEntry,
  MealNames,
  type MealTrackRequest,
  type SetMealRequest,
} from '@/common/nutrition/types';
import { nutritionPaths as paths } from '@/feature/nutrition/dailyNutrition/paths';
import { type Api, type Call, Refusal } from '../api';
import type { Seed } from '../business';
import {
  addMeal,
  changeMeal,
  daysOf,
  findDay,
  findDayAt,
  findMeal,
  findSource,
  removeMeals,
  scaleFoods,
  toAnswer,
  toEmptyDay,
} from '../nutritionDays';
import { findTemplate } from './mealTemplates';
import { toPartnersUser } from './partnersDiary';

type Span = { userID: number; startDate: string; endDate: string };

/**
 * Returns a new array, so the stored meal does not share the list it was given. Missing foods
 * become an empty list, which passes both checks.
 */
const checkFoods = (foods: readonly MealFoodEntry[] = []) => {
  // Checked before the sum, because a NaN total would not compare as greater than the limit and
  // would slip through.
  if (foods.some(({ amount, calories }) => !Number.isFinite(amount) || !Number.isFinite(calories))) {
    throw new Refusal(406, 'A food has no amount', 406);
  }
  if (sumCaloriesOfMealFoods(foods) > MAX_CALORIES_PER_MEAL) {
    throw new Refusal(406, `A meal can’t have more than ${MAX_CALORIES_PER_MEAL} calories`, 406);
  }
  return [...foods];
};

export const nutritionApi: Api = {
  [paths.get]: (call: Call<{ userID: number; date: string }>): { nutrition: DailyNutrition } => {
    const { userID, date } = call.body;
    const day = findDayAt(call, userID, date);
    // A date without an entry is answered with an empty day instead of a refusal.
    return { nutrition: day ? toAnswer(call, day) : toEmptyDay(call, userID, date) };
  },
  [paths.getById]: (call: Call<{ id: number }>): { nutrition: DailyNutrition } => ({
    nutrition: toAnswer(call, findDay(call, call.body.id)),
  }),
  /** Returns the days that have nutrition entries. */
  [paths.getList]: (call: Call<Span>): { nutrition: DailyNutrition[] } => {
    const { userID, startDate, endDate } = call.body;
    return { nutrition: daysOf(call, userID, startDate, endDate).map((day) => toAnswer(call, day, false)) };
  },
  // The condition accepts each meal, so the whole day is emptied.
  [paths.delete]: (call: Call<{ id: number }>) => removeMeals(call, findDay(call, call.body.id), () => true),

  [paths.addMeal]: (call: Call<AddMealRequest>) => {
    const { userID, date, name, mealTime, description, foods, mode } = call.body;
    if (!(name in MealNames)) throw new Refusal(406, 'There is no such meal', 406);
    const meal = { name, mealTime, description, foods: checkFoods(foods), hasImage: false };
    return addMeal(call, userID, date, mode, meal);
  },
  [paths.setMeal]: (call: Call<SetMealRequest>) => {
    const { id, mealGuid, name, mealTime, description, foods } = call.body;
    // Foods that are not sent stay undefined, whereas checkFoods would turn them into an empty
    // list.
    changeMeal(findDay(call, id), mealGuid, { name, mealTime, description, foods: foods && checkFoods(foods) });
  },
  [paths.deleteMeal]: (call: Call<{ id: number; mealGuid: string }>) => {
    const day = findDay(call, call.body.id);
    const meal = findMeal(day, call.body.mealGuid);
    removeMeals(call, day, (one) => one === meal);
  },

  /** Copies a meal or a whole day. The meals of a copied day keep their types and times. */
  [paths.copyMeal]: (call: Call<MealCopyRequest>) => {
    const { userID, fromID, fromDate, toDate, mealGuid, mode, toMealTime, toName, multiplier = 1 } = call.body;
    const from = findSource(call, userID, { id: fromID, date: fromDate });
    // The day's meals are copied into a new array first. When a day is copied onto itself, the
    // loop would otherwise also meet the meals it is adding.
    const copied = mealGuid ? [findMeal(from, mealGuid)] : [...from.meals];
    // The guid is dropped, so the copy does not carry the identity of its source.
    for (const { mealGuid: _, ...meal } of copied) {
      // A new name and time apply only when a single meal is copied, and whatever is not given
      // stays as in the source.
      const own = mealGuid ? { name: toName ?? meal.name, mealTime: toMealTime ?? meal.mealTime } : {};
      addMeal(call, userID, toDate, mode, { ...meal, ...own, foods: checkFoods(scaleFoods(meal.foods, multiplier)) });
    }
  },
  [paths.trackMeal]: (call: Call<MealTrackRequest>) => {
    const { userId, toDate, toMealTime, toMealType, mode, mealTemplateId, multiplier = 1 } = call.body;
    const { foods, recipeServingAmount, mealName, look, media } = findTemplate(call, mealTemplateId);
    addMeal(call, userId, getAPIFormattedDate(toDate), mode, {
      name: toMealType,
      mealTime: toMealTime,
      description: mealName,
      foods: checkFoods(scaleFoods(foods, multiplier / (recipeServingAmount || 1))),
      hasImage: media !== undefined,
      look,
      photo: look ? undefined : media?.id,
    });
  },

  [paths.getMfpUpsellCode]: ({ business, body }: Call<{ userID: number }>) => ({
    ...business.mfpOffer,
    mfpUser: toPartnersUser(business, body.userID),
  }),
};

/** Stores the photo of a meal. The upload contains the id of the day and the meal's guid. */
export const seedMealPhotos: Seed = (business) => {
  // Runs when a photo upload is complete; id is the photo's file, while data.attachTo names the
  // day. Returning undefined gives the upload no answer of its own.
  business.uploads.mealPhoto = ({ id, data, ...call }) => {
    const day = findDay({ business, ...call } as Call, Number(data.attachTo));
    changeMeal(day, data.metaData?.details?.mealGuid, { photo: id, hasImage: true });
    return undefined;
  };
};
