import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { combineMealPlanDayMeals } from '@/feature/nutrition/mealPlanner/planDay';
import {
  type MealPlanAnswer,
  type MealPlanDays,
  type MealPlanMeal,
  type MealPlanSlot,
  MealPlanTypes,
} from '@/feature/nutrition/mealPlanner/types/plan';
import { MEAL_PLAN_PDF } from '@/feature/people/attachments/types';

// The plan

export const mealPlanByUserId =
  (userID: number) =>
  ({ mealPlans }: RootState) =>
    mealPlans.data[userID];
export const getMealPlanType = (userID: number) => (state: RootState) => mealPlanByUserId(userID)(state)?.mealPlanType;
export const getMealPlanId = (userID: number) => (state: RootState) => mealPlanByUserId(userID)(state)?.id;
export const getMealPlanCaloriesTarget = (userID: number) => (state: RootState) =>
  mealPlanByUserId(userID)(state)?.caloriesTarget;
/** Does the client follow a plan that was made for the nutrition goal? */
export const isSmartMealPlannerByUserID = (userID: number) => (state: RootState) =>
  getMealPlanType(userID)(state) === MealPlanTypes.planner;

// Its days

const noDays: MealPlanDays = { byDays: {}, allDays: [] };
const daysOf =
  (userID: number) =>
  ({ mealPlanDays }: RootState) =>
    mealPlanDays.mealsByUser[userID] ?? noDays;
export const getMealPlanAllDays = (userID: number) => (state: RootState) => daysOf(userID)(state).allDays;
export const getMealPlanMealsByDays = (userID: number) => (state: RootState) => daysOf(userID)(state).byDays;
export const getMealPlanDaysMeals = (userID: number, day: number) => (state: RootState) =>
  combineMealPlanDayMeals(daysOf(userID)(state).byDays[day]);
export const getMealPlanDaysCalories = (userID: number, day: number) => (state: RootState) =>
  daysOf(userID)(state).byDays[day]?.caloriesSummary;
/** The plan with its days, as its user has seen it. */
export const getWholeMealPlan =
  (userID: number) =>
  (state: RootState): MealPlanAnswer | undefined => {
    const plan = mealPlanByUserId(userID)(state);
    const { allDays, byDays } = daysOf(userID)(state);
    return plan && { ...plan, mealPlanDays: allDays.flatMap((day) => byDays[day] ?? []) };
  };
/** A planned meal. Without its slot it is the day's first of that template, which a day can have twice. */
export const getMealById =
  (userID: number, mealTemplateId: number, day?: number, slot?: MealPlanSlot) =>
  (state: RootState): MealPlanMeal | undefined =>
    day === undefined
      ? undefined
      : getMealPlanDaysMeals(
          userID,
          day,
        )(state).find((meal) => meal.mealTemplateId === mealTemplateId && (!slot || meal.mealType === slot));

// What the business offers, and what the user has agreed to

export const mealPlannerEnabled = (state: RootState) => Group.settings(state)?.addons?.mealPlanner?.enabled === true;
export const advancedNutritionCoachingEnabled = (state: RootState) =>
  Group.settings(state)?.addons?.advancedNutritionCoaching?.enabled === true;
export const mealPlannerAccetedTOS = (state: RootState) => User.settings(state, true).mealPlannerAcceptedTOS === true;

/** The name by which staff speak of a client. */
export const getClientName = (userID: number) => (state: RootState) => User.userName(User.profileById(state, userID));

/** Is there no plan that the tab could show? */
export const checkMealPlanData = (state: RootState) => {
  const type = getMealPlanType(User.id(state))(state);
  if (type !== MealPlanTypes.planner) return !type;
  return !mealPlannerEnabled(state) || !advancedNutritionCoachingEnabled(state);
};

// Work under way

export const inProgress = ({ mealPlans }: RootState) => mealPlans.inProgress;
/** The last load failed, so a plan that isn't there may exist all the same. */
export const failedToFetchMeals = ({ mealPlans }: RootState) => mealPlans.failedToFetchMeals;
export const openingPdf = ({ mealPlans }: RootState) => mealPlans.openingMealPlanPdf;
/** There is a plan to read, or it is known that there is none. The days of a generated plan may have been dropped. */
export const isMealPlanKnown = (userID: number) => (state: RootState) =>
  state.mealPlanDays.mealsByUser[userID] !== undefined ||
  (mealPlanByUserId(userID)(state) !== undefined && !isSmartMealPlannerByUserID(userID)(state));
/** The PDF that is on its way to become the plan of the client in view, or that has failed to get there. */
export const mealPlanPdfUpload = (state: RootState) => {
  const { queue, inProgressItem } = state.uploader;
  const uploads = queue.filter(({ type, fileInfo }) => type === MEAL_PLAN_PDF && fileInfo.attachTo === User.id(state));
  const upload = uploads.find(({ failed }) => !failed) ?? uploads.at(-1);
  return upload?.id === inProgressItem.id ? inProgressItem : upload;
};

export const isUploadingPdf = (state: RootState) => {
  const upload = mealPlanPdfUpload(state);
  return upload !== undefined && !upload.failed;
};

/** Are the days of a generated plan on the tab? A PDF that is to take its place comes before it. */
export const isPlanListShown = (state: RootState) =>
  isSmartMealPlannerByUserID(User.id(state))(state) &&
  advancedNutritionCoachingEnabled(state) &&
  !isUploadingPdf(state);
