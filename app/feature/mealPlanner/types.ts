declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealPlannerRecipe: { id: number | string; day?: number };
  }
}

/** A PDF that was uploaded, one that the server produces, or a plan of days and meals that follows the nutrition goal. */
export const MealPlanTypes = { file: 'file', en: 'en', planner: 'planner' } as const;
export type MealPlanRecord = {
  mealPlanType?: keyof typeof MealPlanTypes;
  /** Comes with the plan and isn't kept with it: it is long. */
  mealPlanDays?: unknown;
};

/** The meal plans that have been loaded, by client. */
export type MealPlansState = { data: Record<number, MealPlanRecord | undefined> };

declare module '@/core/store/state' {
  interface RootState {
    mealPlans: MealPlansState;
  }
}
