import type { MealToTrack } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type {
  MealPlanAnswer,
  MealPlanDay,
  MealPlanGoalRequest,
  MealPlanRequest,
  MealPlanSlot,
  PlannedMeal,
} from '@/feature/nutrition/mealPlanner/types/plan';

// Work for the server. All of it is about the user in view.

/** Loads the meal plan with its days. */
export const fetchMealPlan = createAction('FETCH_MEAL_PLAN');
/** Has the server make a plan of these settings, in place of the one that its user has seen. */
export const createMealPlan = createAction('CREATE_MEAL_PLAN', (data: MealPlanRequest, seen?: MealPlanAnswer) => ({
  payload: { data, seen },
}));
/** Gives that plan another goal, and with it other meals. */
export const regenerateMealPlan = createAction(
  'REGENERATE_MEAL_PLAN',
  (data: MealPlanGoalRequest, seen?: MealPlanAnswer) => ({ payload: { data, seen } }),
);
export const deleteMealPlan = createAction('DELETE_MEAL_PLAN');
/** The user has agreed to the terms of the meal planner. */
export const acceptMealPlannerTos = createAction('ACCEPT_MEAL_PLANNER_TOS');

/** Sends a PDF from the upload queue, which becomes the client's meal plan. */
export const uploadMealPlanFile = createAction('UPLOAD_MEAL_PLAN_FILE', (file: UploadQueueItem) => ({
  payload: { file },
}));
/** Shows the plan's PDF. */
export const openPdfDoc = createAction('OPEN_PDF_DOC');

/** Logs a planned meal as eaten. */
export const setAteMeal = createAction('MEAL_PLANNER_SET_ATE_MEAL', (meal: MealToTrack & { toDate: string }) => ({
  payload: meal,
}));

// Screens

export const openCreateMealPlan = createAction('OPEN_CREATE_MEAL_PLAN');
/** Opens the nutrition goal of a generated plan. */
export const openMealPlanGoalChange = createAction('OPEN_MEAL_PLAN_GOAL_CHANGE');

// Slices

/** Without a plan, the client has none. */
export const fetchMealPlanDataSuccess = createAction(
  'FETCH_MEAL_PLAN_DATA_SUCCESS',
  (data: MealPlanAnswer | undefined, userId: number) => ({ payload: { data, userId } }),
);
export const fetchMealPlanDays = createAction(
  'FETCH_MEAL_PLAN_DAYS',
  (data: MealPlanDay[] | undefined, userId: number) => ({ payload: { data, userId } }),
);
/** Both of them: a plan never stands beside the days of another one. */
export const storeMealPlan = (plan: MealPlanAnswer | undefined, userId: number) => [
  fetchMealPlanDataSuccess(plan, userId),
  fetchMealPlanDays(plan?.mealPlanDays, userId),
];
/** The plan that is known isn't the client's any more, and nobody knows yet which one is. */
export const forgetMealPlan = createAction('FORGET_MEAL_PLAN', (userId: number) => ({ payload: { userId } }));
export const mealPlanFetchError = createAction('MEAL_PLAN_FETCH_ERROR', (fetchStatus: boolean) => ({
  payload: { fetchStatus },
}));

type SwappedMeal = {
  userId: number;
  day: number;
  mealType: MealPlanSlot;
  swappingMeal: PlannedMeal;
  multiplier: number;
  /** Of the day. It keeps the old total when there is none. */
  newCaloriesSummary: number | null;
};
/** Puts another meal in the place of a planned one. */
export const setMealPlanMeal = createAction('SET_MEAL_PLAN_MEAL', (swapped: SwappedMeal) => ({ payload: swapped }));

export const showActivityIndicator = createAction('MEAL_PLAN_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const openingMealPlanPdf = createAction('OPENING_MEAL_PLAN_PDF', (downloading: boolean) => ({
  payload: { downloading },
}));
/** Remembers which version of the PDF lies on the phone. */
export const saveMealPlanPdfInfo = createAction(
  'SAVE_MEAL_PLAN_PDF_INFO',
  (userid: number, created: string | undefined) => ({ payload: { userid, created } }),
);
