import type { DietaryPreference, Exclude, MacroSplit, RecipeTag } from '@/common/nutrition/mealPlanOptions';
import type { SavedMealListItem } from '@/common/nutrition/types';
import type { MealTrackingType } from '@/feature/progress/goals/types';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealPlannerRecipe: { id: number; day?: number; slot?: MealPlanSlot };
  }
}

/** A PDF that was uploaded, one that the server produces, or a plan of days and meals that follows the nutrition goal. */
export const MealPlanTypes = { file: 'file', en: 'en', planner: 'planner' } as const;

/** What a plan is made from. */
type MealPlanSettings = {
  /** A day. */
  caloriesTarget: number;
  macroSplit: MacroSplit;
  mealsPerDay: number;
  dietaryPreference: DietaryPreference;
  /** How many different days it has. */
  sampleDays: number;
  /** With what follows from the preference. */
  excludes: Exclude[];
};
export type MealPlanRequest = MealPlanSettings & { tags: RecipeTag[]; userId: number };
/** What a plan shares with the nutrition goal. Nothing is chosen for a client of whom nothing is known. */
export type PlanGoalValues = { caloriesPerDay: number | null; mealsPerDay: number | null; macroSplit: MacroSplit };
/** The same as it is sent. */
export type MealPlanGoalRequest = Pick<MealPlanRequest, 'caloriesTarget' | 'macroSplit' | 'mealsPerDay' | 'userId'> & {
  trackingType?: MealTrackingType;
};

export type MealPlanRecord = Partial<MealPlanSettings> & {
  id?: number;
  mealPlanType?: keyof typeof MealPlanTypes;
  /** Of a PDF. */
  mealPlanName?: string;
  /** The uploaded PDF, and when it came. */
  attachment?: { attachmentID: number; created: string };
  /** Of a PDF that the server produces. */
  enMealPlanID?: number;
  mealPlan?: { version: string };
  /** Which version of the PDF lies on the phone. */
  cachedPdfFile?: string;
};

/** The meals that a day can have, in the order in which they are eaten. */
export const mealPlanSlots = ['breakfast', 'snack1', 'lunch', 'snack2', 'dinner', 'snack3'] as const;
export type MealPlanSlot = (typeof mealPlanSlots)[number];

/**
 * A meal that is planned, or could be. `multiplier` says of how many servings, and here `caloriesSummary` counts all of
 * them.
 */
export type PlannedMeal = SavedMealListItem & { multiplier: number };

export type MealPlanDay = { day: number; caloriesSummary?: number } & Partial<Record<MealPlanSlot, PlannedMeal>>;
/** A planned meal together with its place in the day. */
export type MealPlanMeal = PlannedMeal & { mealType: MealPlanSlot };

/** A plan as it comes from the server. */
export type MealPlanAnswer = MealPlanRecord & { mealPlanDays?: MealPlanDay[] };

/** A plan's PDF: where it lies on the phone, and how to get it when the copy there isn't the current one. */
export type MealPlanPdfInfo = { path: string; created?: string; mealPlanName?: string } & (
  | { cached: true }
  | { cached: false; type?: keyof typeof MealPlanTypes; attachmentID?: number }
);

/**
 * The meal plans that have been loaded, by client. Who has none isn't in `data`. Filled by the plan's epics; each load
 * replaces a plan whole, so the PDF is fetched anew after it.
 */
export type MealPlansState = {
  data: Record<number, MealPlanRecord | undefined>;
  /** By client, which version of the plan's PDF lies on the phone: without a connection it has to do. */
  pdfOnPhone: Record<number, string | undefined>;
  /** A plan is being made, changed or uploaded. */
  inProgress: boolean;
  openingMealPlanPdf: boolean;
  failedToFetchMeals: boolean;
};

/**
 * The days of the generated plans in `mealPlans`, by client, for the clients whose plans were loaded last. A client who is here
 * without a plan has none. About all others nothing is known.
 */
export type MealPlanDaysState = {
  mealsByUser: Record<number, MealPlanDays | undefined>;
  /** The ids of these clients, the last one first. Absent in data that was stored by older versions. */
  lastUsers?: number[];
};
/** `allDays` has the days in the plan's order. */
export type MealPlanDays = { byDays: Record<number, MealPlanDay | undefined>; allDays: number[] };

declare module '@/core/store/state' {
  interface RootState {
    mealPlans: MealPlansState;
    mealPlanDays: MealPlanDaysState;
  }
}
