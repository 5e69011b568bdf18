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

// Actions for the epics. All of them are for the selected user.

/** Loads the meal plan with its days. */
export const fetchMealPlan = createAction('FETCH_MEAL_PLAN');
/** Creates a meal plan with these settings. It replaces the plan that the user has `seen`. */
export const createMealPlan = createAction('CREATE_MEAL_PLAN', (data: MealPlanRequest, seen?: MealPlanAnswer) => ({
  payload: { data, seen },
}));
/** Changes the goal of the plan, which also changes its meals. */
export const regenerateMealPlan = createAction(
  'REGENERATE_MEAL_PLAN',
  (data: MealPlanGoalRequest, seen?: MealPlanAnswer) => ({ payload: { data, seen } }),
);
export const deleteMealPlan = createAction('DELETE_MEAL_PLAN');
/** Accepts the terms of the meal planner. */
export const acceptMealPlannerTos = createAction('ACCEPT_MEAL_PLANNER_TOS');

/** Uploads a PDF from the upload queue. It becomes the client's meal plan. */
export const uploadMealPlanFile = createAction('UPLOAD_MEAL_PLAN_FILE', (file: UploadQueueItem) => ({
  payload: { file },
}));
/** Opens the PDF of the meal plan. */
export const openPdfDoc = createAction('OPEN_PDF_DOC');

/** Logs a planned meal as eaten. */
export const setAteMeal = createAction('MEAL_PLANNER_SET_ATE_MEAL', (meal: MealToTrack & { toDate: string }) => ({
  payload: meal,
}));

// Navigation

export const openCreateMealPlan = createAction('OPEN_CREATE_MEAL_PLAN');
/** Opens the nutrition goal of a generated meal plan. */
export const openMealPlanGoalChange = createAction('OPEN_MEAL_PLAN_GOAL_CHANGE');

// Actions that change the slices

/** Stores the client's plan. `undefined` means that the client has none. */
export const fetchMealPlanDataSuccess = createAction(
  'FETCH_MEAL_PLAN_DATA_SUCCESS',
  (data: MealPlanAnswer | undefined, userId: number) => ({ payload: { data, userId } }),
);
export const fetchMealPlanDays = createAction(
  'FETCH_MEAL_PLAN_DAYS',
  (data: MealPlanDay[] | undefined, userId: number) => ({ payload: { data, userId } }),
);
/** Stores the plan and its days together, so that the days always belong to the plan. */
export const storeMealPlan = (plan: MealPlanAnswer | undefined, userId: number) => [
  fetchMealPlanDataSuccess(plan, userId),
  fetchMealPlanDays(plan?.mealPlanDays, userId),
];
/** Removes an outdated plan from the store until the current one is loaded. */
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
  /** The day's calories after the replacement. If `null`, the stored value stays. */
  newCaloriesSummary: number | null;
};
/** Replaces a planned meal with another one. */
export const setMealPlanMeal = createAction('SET_MEAL_PLAN_MEAL', (swapped: SwappedMeal) => ({ payload: swapped }));

export const showActivityIndicator = createAction('MEAL_PLAN_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const openingMealPlanPdf = createAction('OPENING_MEAL_PLAN_PDF', (downloading: boolean) => ({
  payload: { downloading },
}));
/** Stores which version of the PDF is on the phone. */
export const saveMealPlanPdfInfo = createAction(
  'SAVE_MEAL_PLAN_PDF_INFO',
  (userid: number, created: string | undefined) => ({ payload: { userid, created } }),
);
