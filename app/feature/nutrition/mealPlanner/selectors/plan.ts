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

// Selectors for the plan

export const mealPlanByUserId =
  (userID: number) =>
  ({ mealPlans }: RootState) =>
    mealPlans.data[userID];
export const getMealPlanType = (userID: number) => (state: RootState) => mealPlanByUserId(userID)(state)?.mealPlanType;
export const getMealPlanId = (userID: number) => (state: RootState) => mealPlanByUserId(userID)(state)?.id;
export const getMealPlanCaloriesTarget = (userID: number) => (state: RootState) =>
  mealPlanByUserId(userID)(state)?.caloriesTarget;
/** Whether the client has a generated plan, which follows the nutrition goal. */
export const isSmartMealPlannerByUserID = (userID: number) => (state: RootState) =>
  getMealPlanType(userID)(state) === MealPlanTypes.planner;

// The next selectors return the days of a client's meal plan and their meals.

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
/** The plan with its days, as the store has it. */
export const getWholeMealPlan =
  (userID: number) =>
  (state: RootState): MealPlanAnswer | undefined => {
    const plan = mealPlanByUserId(userID)(state);
    const { allDays, byDays } = daysOf(userID)(state);
    return plan && { ...plan, mealPlanDays: allDays.flatMap((day) => byDays[day] ?? []) };
  };
/**
 * Returns a planned meal. A day can contain the same recipe twice, and `slot` says which one is meant. Without `slot`, returns
 * the first one.
 */
export const getMealById =
  (userID: number, mealTemplateId: number, day?: number, slot?: MealPlanSlot) =>
  (state: RootState): MealPlanMeal | undefined =>
    day === undefined
      ? undefined
      : getMealPlanDaysMeals(
          userID,
          day,
        )(state).find((meal) => meal.mealTemplateId === mealTemplateId && (!slot || meal.mealType === slot));

// Selectors for what the business offers, and what the user has agreed to

export const mealPlannerEnabled = (state: RootState) => Group.settings(state)?.addons?.mealPlanner?.enabled === true;
export const advancedNutritionCoachingEnabled = (state: RootState) =>
  Group.settings(state)?.addons?.advancedNutritionCoaching?.enabled === true;
export const mealPlannerAccetedTOS = (state: RootState) => User.settings(state, true).mealPlannerAcceptedTOS === true;

/** The client's name as staff see it. */
export const getClientName = (userID: number) => (state: RootState) => User.userName(User.profileById(state, userID));

/** Whether there is no plan that the tab could show. */
export const checkMealPlanData = (state: RootState) => {
  const type = getMealPlanType(User.id(state))(state);
  if (type !== MealPlanTypes.planner) return !type;
  return !mealPlannerEnabled(state) || !advancedNutritionCoachingEnabled(state);
};

// Selectors for loads and uploads of the plan

export const inProgress = ({ mealPlans }: RootState) => mealPlans.inProgress;
/** Whether the last load failed. If so, a client without a stored plan may still have one on the server. */
export const failedToFetchMeals = ({ mealPlans }: RootState) => mealPlans.failedToFetchMeals;
export const openingPdf = ({ mealPlans }: RootState) => mealPlans.openingMealPlanPdf;
/**
 * Whether the client's plan is completely stored, or the client is known to have none. The plan is incomplete if the store has
 * dropped its days to save space.
 */
export const isMealPlanKnown = (userID: number) => (state: RootState) =>
  state.mealPlanDays.mealsByUser[userID] !== undefined ||
  (mealPlanByUserId(userID)(state) !== undefined && !isSmartMealPlannerByUserID(userID)(state));
/** The upload of a PDF that will be the selected client's plan, or that has failed. */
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

/**
 * Whether the tab shows the days of a generated plan. While a PDF is being uploaded to replace it, the tab shows the upload.
 */
export const isPlanListShown = (state: RootState) =>
  isSmartMealPlannerByUserID(User.id(state))(state) &&
  advancedNutritionCoachingEnabled(state) &&
  !isUploadingPdf(state);
