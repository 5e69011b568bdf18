import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { nutrientKinds } from '@/common/nutrition/nutrients';
import {
  CopyMealMode,
  type DailyNutrition,
  type MealFoodEntry,
  type NutrientAmount,
  NutritionSourceType,
  type NutritionTargets,
} from '@/common/nutrition/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { goalTypes } from '@/feature/progress/goals/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Call, Refusal } from './api';
import { add, ownerOf } from './api/calendar';
import { findManaged } from './api/user';
import { planOf } from './seed/calendar';
import { dayOf, type KeptDay, type KeptMeal, newGuid, totalsOf } from './seed/nutrition';

/* The days with nutrition entries. The calendar, the diary and the graphs all read them from here. */

const { Nutrition } = CalendarItemType;
const { quillmoor } = NutritionSourceType;

export const daysOf = (call: Call, userID: number, from: string, to: string) => {
  findManaged(call, userID);
  return planOf(call.business, userID)
    .filter(({ type, date }) => type === Nutrition && date >= from && date <= to)
    .sort((one, other) => (one.date < other.date ? -1 : 1))
    .map((item) => dayOf(call.business, userID, item));
};
export const findDayAt = (call: Call, userID: number, date: string): KeptDay | undefined =>
  daysOf(call, userID, date, date)[0];

/** Finds a day by its id, which also identifies the user. */
export const findDay = (call: Call, id: number): KeptDay => {
  const known = call.business.diaries[id];
  if (known) {
    findManaged(call, known.userID);
    return known;
  }
  const userID = ownerOf(call, [Nutrition], id);
  const item = planOf(call.business, userID).find((one) => one.id === id && one.type === Nutrition);
  findManaged(call, userID);
  return dayOf(call.business, userID, item!);
};

export const findMeal = (day: KeptDay, mealGuid: string) => {
  const meal = day.meals.find((one) => one.mealGuid === mealGuid);
  if (!meal) throw new Refusal(404, 'This meal has been deleted', 404);
  return meal;
};

const refusePartners = ({ source }: KeptDay) => {
  if (source === quillmoor) return;
  throw new Refusal(406, 'These meals come from another app', RefusalCode.nutritionSourceConflict);
};

/**
 * Returns the day to which new meals are added, and creates it if needed. The meals of a partner's day are only replaced if
 * `mode` says so. If a request contains several meals, the first one replaces the partner's, and the others are added.
 */
const openDay = (call: Call, userID: number, date: string, mode?: CopyMealMode) => {
  const day = findDayAt(call, userID, date);
  if (!day) {
    const id = add(call, userID, { type: Nutrition, title: 'Meals tracked', date, status: 'tracked' });
    const made: KeptDay = { id, userID, date, source: quillmoor, meals: [] };
    call.business.diaries[id] = made;
    return made;
  }
  if (mode !== CopyMealMode.replace) refusePartners(day);
  else if (day.source !== quillmoor) Object.assign(day, { source: quillmoor, meals: [] });
  return day;
};

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');
/** Combines the date with the time of `time`. For another day, the app sends only a time, or one with today's date. */
const onDate = (date: string, time?: string) => `${getAPIFormattedDate(date)} ${(time || now()).slice(-8)}`;

export const addMeal = (
  call: Call,
  userID: number,
  date: string,
  mode: CopyMealMode | undefined,
  meal: Omit<KeptMeal, 'mealGuid' | 'modifiedAt'>,
) => {
  findManaged(call, userID);
  const day = openDay(call, userID, getAPIFormattedDate(date), mode);
  const added = { ...meal, mealTime: onDate(date, meal.mealTime), mealGuid: newGuid(call.business), modifiedAt: now() };
  day.meals.push(added);
  return { id: day.id, mealGuid: added.mealGuid };
};

export const changeMeal = (day: KeptDay, mealGuid: string, change: Partial<KeptMeal>) => {
  refusePartners(day);
  const sent = Object.fromEntries(Object.entries(change).filter(([, value]) => value !== undefined));
  Object.assign(findMeal(day, mealGuid), sent, { modifiedAt: now() });
};

/** Removes meals. A day without meals is removed from the calendar. */
export const removeMeals = ({ business }: Call, day: KeptDay, isGone: (meal: KeptMeal) => boolean) => {
  day.meals = day.meals.filter((meal) => !isGone(meal));
  if (day.meals.length) return;
  business.plans[day.userID] = planOf(business, day.userID).filter(
    ({ id, type }) => id !== day.id || type !== Nutrition,
  );
};

export const scaleFoods = (foods: readonly MealFoodEntry[], share: number): MealFoodEntry[] =>
  foods.map((food) => {
    const scale = (value: number) => formatNumber(value * share, 4);
    const { amount, calories, proteins, carbs, fat, convertedAmount } = food;
    return {
      ...food,
      amount: scale(amount),
      calories: scale(calories),
      proteins: scale(proteins),
      carbs: scale(carbs),
      fat: scale(fat),
      ...(convertedAmount && { convertedAmount: scale(convertedAmount) }),
    };
  });

/** Returns the total nutrients of a day, in the order of a food label. */
const addNutrients = ({ business }: Call, day: KeptDay): NutrientAmount[] => {
  const sums = new Map<number, number>();
  for (const { foodId, unit, amount } of day.meals.flatMap(({ foods }) => foods)) {
    const serving = business.foods.find((food) => food.foodId === foodId)?.serving.find(({ name }) => name === unit);
    for (const { nutrNo, nutrVal = 0 } of serving?.nutrients ?? []) {
      sums.set(nutrNo, (sums.get(nutrNo) ?? 0) + (nutrVal * amount) / serving!.amount);
    }
  }
  return nutrientKinds.flatMap(({ id }) => {
    const sum = sums.get(id);
    return sum === undefined ? [] : { nutrNo: id, nutrVal: formatNumber(sum, 2) };
  });
};

const goalOf = ({ business }: Call, userID: number) =>
  business.goals[userID]?.find(({ type, achieved }) => type === goalTypes.nutrition && !achieved) as NutritionTargets;

/** Converts a day to a response. In lists, the minor nutrients are left out. */
export const toAnswer = (call: Call, day: KeptDay, isWhole = true): DailyNutrition => {
  const { id, userID, date, source, meals } = day;
  const goal = goalOf(call, userID);
  // A day without meals has no id, so it is returned as an empty day.
  if (!meals.length) return { userID, date, meals: [], goal };
  const totals = totalsOf(day);
  const energy = { protein: totals.proteinGrams * 4, carbs: totals.carbsGrams * 4, fat: totals.fatGrams * 9 };
  const all = energy.protein + energy.carbs + energy.fat || 1;
  return {
    id,
    userID,
    date,
    source,
    ...(meals.some(({ hasImage }) => hasImage) && { mealPhoto: { id } }),
    meals: meals.map(({ look, photo, ...meal }) => meal),
    ...totals,
    proteinPercent: energy.protein / all,
    carbsPercent: energy.carbs / all,
    fatPercent: energy.fat / all,
    ...(isWhole && { nutrients: addNutrients(call, day) }),
    goal,
    numberOfComments: planOf(call.business, userID).find((item) => item.id === id)?.numberOfComments,
  };
};

export const toEmptyDay = (call: Call, userID: number, date: string): DailyNutrition => ({
  userID: findManaged(call, userID).id,
  date,
  meals: [],
  goal: goalOf(call, userID),
});

/** Returns the day from which a meal is copied, or rejects the request. */
export const findSource = (call: Call, userID: number, { id, date }: { id?: number; date?: string }) => {
  const day = id ? findDay(call, id) : findDayAt(call, userID, date ?? '');
  if (!day?.meals.length) throw new Refusal(406, 'There are no meals on this day', RefusalCode.dayHasNoMeals);
  if (day.source !== quillmoor) throw new Refusal(406, 'These meals come from another app', RefusalCode.notQMMeal);
  return day;
};
