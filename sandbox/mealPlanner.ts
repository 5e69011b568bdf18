import { formatNumber } from '@/common/nutrition/formatNumber';
import { type MacroSplit, macroSplitPercentages } from '@/common/nutrition/mealPlanOptions';
import type { MealLibraryRequest } from '@/common/nutrition/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { getMealTypeName } from '@/feature/nutrition/mealPlanner/planDay';
import {
  type MealPlanDay,
  type MealPlanRequest,
  type MealPlanSlot,
  mealPlanSlots,
  type PlannedMeal,
} from '@/feature/nutrition/mealPlanner/types/plan';
import { Refusal } from './api';
import type { Business } from './business';
import { lot } from './seed/form';
import type { KeptTemplate } from './seed/mealTemplates';

/** Converts a template to a planned meal, with the calories for the given number of servings. */
export const toPlanned = (template: KeptTemplate, multiplier: number): PlannedMeal => {
  const { mealTemplateId, mealName, templateType, mealTypes, recipeServingAmount, prepareTime, cookTime, media } =
    template;
  const caloriesSummary = formatNumber((template.caloriesSummary ?? 0) * multiplier);
  const shown = { mealTypes, recipeServingAmount, prepareTime, cookTime, media };
  return { mealTemplateId, mealName, templateType, ...shown, multiplier, caloriesSummary };
};

/** Returns the meal with the number of servings that best matches the calories, in steps of a quarter. */
const fit = (template: KeptTemplate, calories: number) =>
  toPlanned(template, Math.max(Math.round((calories / (template.caloriesSummary || calories)) * 4) / 4, 0.25));

/** Returns how much a meal's macros differ from the wanted ones, in percentage points. */
const distance = (template: KeptTemplate, split: MacroSplit) => {
  const { protein, carbs, fat } = macroSplitPercentages[split];
  const { proteinPercent = 0, carbsPercent = 0, fatPercent = 0 } = template;
  return Math.abs(proteinPercent - protein) + Math.abs(carbsPercent - carbs) + Math.abs(fatPercent - fat);
};

const SNACK = 0.1;
const slotsOf: Record<number, MealPlanSlot[]> = {
  3: ['breakfast', 'lunch', 'dinner'],
  4: ['breakfast', 'lunch', 'snack2', 'dinner'],
  5: ['breakfast', 'snack1', 'lunch', 'snack2', 'dinner'],
  6: [...mealPlanSlots],
};
const mainShares: Partial<Record<MealPlanSlot, number>> = { breakfast: 0.3, lunch: 0.35, dinner: 0.35 };
const shareOf = (slot: MealPlanSlot, mealsPerDay: number) =>
  mainShares[slot] ? mainShares[slot] * (1 - SNACK * (mealsPerDay - 3)) : SNACK;

type PlanSettings = Omit<MealPlanRequest, 'userId'>;

/** Generates the days of a meal plan. The same plan id always gives the same meals, another one gives others. */
export const planDays = (business: Business, settings: PlanSettings, planID: number): MealPlanDay[] => {
  const { caloriesTarget, macroSplit, mealsPerDay, sampleDays, excludes, tags } = settings;
  const slots = slotsOf[mealsPerDay];
  const isPossible = slots && caloriesTarget >= 1000 && sampleDays >= 1 && sampleDays <= 7;
  const allowed = business.mealTemplates.filter(
    ({ templateType, includes = [], tags: own = [] }) =>
      templateType === 'system' &&
      !includes.some((one) => excludes.includes(one)) &&
      tags.every((tag) => own.includes(tag)),
  );
  const choices = (slot: MealPlanSlot) => {
    const usual = allowed.filter(({ mealTypes }) => mealTypes?.includes(getMealTypeName(slot)));
    // If the exclusions leave no breakfast, any allowed meal is used.
    const byFit = (usual.length ? usual : allowed).toSorted(
      (one, other) => distance(one, macroSplit) - distance(other, macroSplit),
    );
    return byFit.slice(0, Math.max(8, byFit.length / 2));
  };
  if (!isPossible || !allowed.length) {
    throw new Refusal(406, 'No meal plan can be made of these choices', RefusalCode.mealPlanInput);
  }
  return Array.from({ length: sampleDays }, (_, index) => {
    const day: MealPlanDay = { day: index + 1 };
    let left = caloriesTarget;
    for (const slot of slots) {
      const meals = choices(slot);
      const first = Math.floor(lot(planID, slots.indexOf(slot)) * meals.length);
      // The last meal of the day compensates for the difference of the others.
      const calories = slot === slots.at(-1) ? left : caloriesTarget * shareOf(slot, mealsPerDay);
      const meal = fit(meals[(first + index) % meals.length], calories);
      left -= meal.caloriesSummary ?? 0;
      day[slot] = meal;
    }
    return { ...day, caloriesSummary: sumUp(day) };
  });
};

/** Returns the total calories of a day. */
export const sumUp = (day: MealPlanDay) =>
  formatNumber(
    mealPlanSlots.reduce((sum, slot) => sum + (day[slot]?.caloriesSummary ?? 0), 0),
    2,
  );

/** The maximum difference from the wanted macros, in percentage points. */
const FITTING = 60;

/** Returns the meals that can replace a planned one, each with the number of servings that gives the same calories. */
export const toCandidates = (found: KeptTemplate[], request: MealLibraryRequest): PlannedMeal[] => {
  const { filters, sort, caloriesTarget, mealsPerDay, mealType } = request;
  const { calories, macroSplit } = filters;
  const wanted =
    calories?.value ??
    (caloriesTarget && mealsPerDay && mealType && caloriesTarget * shareOf(mealType as MealPlanSlot, mealsPerDay));
  const fitting = macroSplit ? found.filter((one) => distance(one, macroSplit) <= FITTING) : found;
  const meals = fitting.map((template) => (wanted ? fit(template, wanted) : toPlanned(template, 1)));
  if (sort === 'lastModified' || !wanted) return meals;
  const miss = ({ caloriesSummary = 0 }: PlannedMeal) => Math.abs(caloriesSummary - wanted);
  return meals.toSorted((one, other) => miss(one) - miss(other));
};
