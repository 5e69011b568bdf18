import type { DietaryPreference, Exclude, MacroSplit, RecipeTag } from '@/common/nutrition/mealPlanOptions';
import type { SavedMealListItem } from '@/common/nutrition/types';
import type { MealTrackingType } from '@/feature/progress/goals/types';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealPlannerRecipe: { id: number; day?: number; slot?: MealPlanSlot };
  }
}

/**
 * The kinds of meal plans: an uploaded PDF, a PDF that the server produces, or a generated plan of days and meals that follows
 * the nutrition goal.
 */
export const MealPlanTypes = { file: 'file', en: 'en', planner: 'planner' } as const;

/** The settings from which a plan is generated. */
type MealPlanSettings = {
  /** Per day. */
  caloriesTarget: number;
  macroSplit: MacroSplit;
  mealsPerDay: number;
  dietaryPreference: DietaryPreference;
  /** The number of different days in the plan. */
  sampleDays: number;
  /** Includes the exclusions that follow from the dietary preference. */
  excludes: Exclude[];
};
export type MealPlanRequest = MealPlanSettings & { tags: RecipeTag[]; userId: number };
/** The values that a plan and the nutrition goal have in common. They are `null` for a client without known data. */
export type PlanGoalValues = { caloriesPerDay: number | null; mealsPerDay: number | null; macroSplit: MacroSplit };
/** `PlanGoalValues` in the server's format. */
export type MealPlanGoalRequest = Pick<MealPlanRequest, 'caloriesTarget' | 'macroSplit' | 'mealsPerDay' | 'userId'> & {
  trackingType?: MealTrackingType;
};

export type MealPlanRecord = Partial<MealPlanSettings> & {
  id?: number;
  mealPlanType?: keyof typeof MealPlanTypes;
  /** The name of a PDF. */
  mealPlanName?: string;
  /** The uploaded PDF, and the time of its upload. */
  attachment?: { attachmentID: number; created: string };
  /** The id of a PDF that the server produces. */
  enMealPlanID?: number;
  mealPlan?: { version: string };
  /** The version of the PDF that is stored on the phone. */
  cachedPdfFile?: string;
};

/** The possible meals of a day, in the order in which they are eaten. */
export const mealPlanSlots = ['breakfast', 'snack1', 'lunch', 'snack2', 'dinner', 'snack3'] as const;
export type MealPlanSlot = (typeof mealPlanSlots)[number];

/**
 * A meal of the plan, or one that can replace it. `multiplier` is the number of servings, and `caloriesSummary` counts all of
 * them.
 */
export type PlannedMeal = SavedMealListItem & { multiplier: number };

export type MealPlanDay = { day: number; caloriesSummary?: number } & Partial<Record<MealPlanSlot, PlannedMeal>>;
/** A planned meal with its slot in the day. */
export type MealPlanMeal = PlannedMeal & { mealType: MealPlanSlot };

/** A plan as the server sends it. */
export type MealPlanAnswer = MealPlanRecord & { mealPlanDays?: MealPlanDay[] };

/** The PDF of a plan: its path on the phone, and how to download it if the stored copy is outdated. */
export type MealPlanPdfInfo = { path: string; created?: string; mealPlanName?: string } & (
  | { cached: true }
  | { cached: false; type?: keyof typeof MealPlanTypes; attachmentID?: number }
);

/**
 * The loaded meal plans, by client. Clients without a plan aren't in `data`. Each load replaces a client's whole record
 * and so removes its `cachedPdfFile`. The PDF is downloaded again when it is opened.
 */
export type MealPlansState = {
  data: Record<number, MealPlanRecord | undefined>;
  /** The version of each client's PDF on the phone, which is opened without a connection. */
  pdfOnPhone: Record<number, string | undefined>;
  /** Whether a plan is being created, changed or uploaded. */
  inProgress: boolean;
  openingMealPlanPdf: boolean;
  failedToFetchMeals: boolean;
};

/**
 * The days of the generated plans in `mealPlans`, by client. Contains only the clients whose plans were loaded last. If a
 * client has an entry here but no plan in `mealPlans`, the client has no plan.
 */
export type MealPlanDaysState = {
  mealsByUser: Record<number, MealPlanDays | undefined>;
  /**
   * The ids of the clients in `mealsByUser`, the last loaded first. Missing in data that older versions of the app have stored.
   */
  lastUsers?: number[];
};
/** `allDays` lists the days in the plan's order. */
export type MealPlanDays = { byDays: Record<number, MealPlanDay | undefined>; allDays: number[] };

declare module '@/core/store/state' {
  interface RootState {
    mealPlans: MealPlansState;
    mealPlanDays: MealPlanDaysState;
  }
}
