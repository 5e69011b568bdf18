import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { formatNumber } from '@/common/nutrition/formatNumber';
import {
  type LoggedMeal,
  type MealFoodEntry,
  type MealName,
  MealNames,
  NutritionSourceType,
} from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import { mealTrackingTypes, mealTrackingWorkflow } from '@/feature/progress/goals/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { Business, Seed } from '../business';
import type { Look } from '../dish';
import { type PlannedItem, planOf } from './calendar';
import { type Dish, recipes } from './dishes';
import { toIngredient } from './foods';
import { between, lot, pick } from './form';

/** A logged meal. `photo` is the last uploaded file. Without one, `look` is drawn. */
export type KeptMeal = LoggedMeal & { foods: MealFoodEntry[]; photo?: number; look?: Look & { name: string } };
export type KeptDay = { id: number; userID: number; date: string; source: NutritionSourceType; meals: KeptMeal[] };

declare module '../business' {
  interface Business {
    /**
     * The logged meals by the id of the day, which is also the id of its calendar item. Read a day with `dayOf`, which
     * generates it at the first call. After the last meal has been deleted, the day stays here, but its calendar item is
     * removed.
     */
    diaries: Record<number, KeptDay | undefined>;
    nextMealNumber: number;
    /** The partner's offer for clients. */
    mfpOffer: { mfpCode: string; isMFPPremium: boolean; isEligibleLocation: boolean };
  }
}

const TIMES: Record<MealName, string> = {
  breakfast: '07:30:00',
  lunch: '12:15:00',
  dinner: '18:45:00',
  snacks: '16:00:00',
};
const notes = ['At the office', 'After training', 'With the family', 'Cooked for two days', 'Could have been less'];

/** Returns the ingredients for a share of a serving, in steps of a quarter. */
const measure = (dish: Dish, share: number) =>
  dish.ingredients.map(([key, amount, unit]) =>
    toIngredient([key, Math.max(0.25, Math.round(amount * share * 4) / 4), unit]),
  );

export const newGuid = (business: Business) => {
  business.nextMealNumber += 1;
  return `meal-${business.nextMealNumber}`;
};

const { fitbit, mFP, quillmoor } = NutritionSourceType;
const clara = people.fullClient.profile.id;

/** True if the client has an account at the partner with the food diary. */
export const hasPartnersDiary = ({ userSettings }: Business, userID: number) =>
  userID === clara || userSettings[userID]?.nutritionTrackingPerference === mealTrackingTypes.mfp;

/** Returns the app in which the day's meals were logged. Most clients use this app. Clara has used others on some days. */
const sourceOf = (business: Business, userID: number, { id, date: ofItem }: PlannedItem) => {
  const preference = business.userSettings[userID]?.nutritionTrackingPerference;
  if (preference === mealTrackingTypes.mfp) return mFP;
  if (preference === mealTrackingTypes.fitbit) return fitbit;
  if (userID !== clara || ofItem < getAPIFormattedDate(dayjs().subtract(2, 'month'))) return quillmoor;
  const today = getAPIFormattedDate();
  const past = planOf(business, userID)
    .filter(({ type, date }) => type === CalendarItemType.Nutrition && date < today)
    .toReversed();
  const daysBack = past.findIndex((item) => item.id === id);
  return { 2: mFP, 3: mFP, 8: fitbit }[daysBack] ?? quillmoor;
};

/** Ingredients that were entered as text, so they have no food id. */
const unknownFoods: MealFoodEntry[] = [
  { name: 'Homemade dressing', unit: 'tbsp', amount: 2, calories: 90, proteins: 0, carbs: 2, fat: 9 },
  { name: 'Pickles from the market', unit: 'cup', amount: 0.25, calories: 5, proteins: 0, carbs: 1, fat: 0 },
];

const makeMeals = (business: Business, userID: number, { id, date }: PlannedItem, isPartners: boolean): KeptMeal[] => {
  // The amounts differ between clients and between days.
  const share = between(0.95, 1.35, lot(userID, 7)) * between(0.88, 1.14, lot(id));
  const hasPhotos = !isPartners && lot(id, 9) < 0.35;
  // Today has only breakfast, so that the result doesn't depend on the time of day.
  const names = Object.values(MealNames).slice(0, date === getAPIFormattedDate() ? 1 : undefined);
  return names.map((name, index) => {
    const dish = pick(
      recipes.filter(({ mealTypes }) => mealTypes.includes(name)),
      id,
      index,
    );
    const coffee = name === 'breakfast' && lot(id, 12) < 0.6 ? [toIngredient(['coffee', 1, 'cup'])] : [];
    const foods = [...measure(dish, share), ...coffee];
    return {
      mealGuid: newGuid(business),
      name,
      mealTime: `${date} ${TIMES[name]}`,
      modifiedAt: `${date} ${TIMES[name]}`,
      description: !isPartners && lot(id, index, 5) < 0.2 ? pick(notes, id, index) : undefined,
      hasImage: hasPhotos && lot(id, index) < 0.7,
      // Meals from a partner don't contain the ids of the app's foods.
      foods: isPartners ? foods.map(({ foodId, isUsda, type, ...food }) => food) : foods,
      look: dish,
    };
  });
};

/** Returns the logged meals of a day in the plan. */
export const dayOf = (business: Business, userID: number, item: PlannedItem): KeptDay => {
  const known = business.diaries[item.id];
  if (known) return known;
  const source = sourceOf(business, userID, item);
  const meals = makeMeals(business, userID, item, source !== quillmoor);
  const lunch = meals.find(({ name }) => name === 'lunch');
  if (userID === clara && source === quillmoor && lunch && lot(item.id, 21) < 0.3) lunch.foods.push(...unknownFoods);
  const day = { id: item.id, userID, date: item.date, source, meals };
  business.diaries[item.id] = day;
  return day;
};

const AMOUNTS = ['calories', 'proteins', 'carbs', 'fat'] as const;

/** Returns the total calories and macros of a day. */
export const totalsOf = ({ meals }: KeptDay) => {
  const foods = meals.flatMap((meal) => meal.foods);
  const [calories, proteinGrams, carbsGrams, fatGrams] = AMOUNTS.map((name) =>
    formatNumber(
      foods.reduce((sum, food) => sum + food[name], 0),
      2,
    ),
  );
  return { calories, proteinGrams, carbsGrams, fatGrams };
};

/** Returns the day's details for the calendar. */
export const entryOf = (day: KeptDay) => ({
  ...totalsOf(day),
  ...(day.meals.some(({ hasImage }) => hasImage) && { mealPhoto: { id: day.id } }),
  meals: day.meals.map(({ mealGuid, modifiedAt, hasImage }) => ({ mealGuid, modifiedAt, hasImage })),
});

export const seedNutrition: Seed = (business) => {
  business.diaries = {};
  business.nextMealNumber = 0;
  business.mfpOffer = { mfpCode: 'NORTH20', isMFPPremium: false, isEligibleLocation: true };
  const { quillmoor: here, mfp, fitbit: band } = mealTrackingTypes;
  for (const { id, type } of Object.values(business.profiles)) {
    if (type !== 'client') continue;
    // The demo accounts log their meals in the app. One sixth of the other clients uses a partner app.
    const partner = id > 100 && lot(id, 17) < 1 / 6 ? pick([mfp, band], id, 18) : undefined;
    business.userSettings[id] = {
      ...business.userSettings[id],
      nutritionTrackingPerference: partner ?? here,
      nutritionTrackingWorkflow: mealTrackingWorkflow.fullMeal,
    };
  }
};
