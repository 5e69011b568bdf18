import type { MealFilters } from '@/common/nutrition/mealFilters';
import type { MealTemplateType } from '@/common/nutrition/types';
import type { Status } from '@/core/requests/fetchStatus';
import type { MealPlanSlot, PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealSwapRecipe: { id: number };
  }
}

/** A planned meal that is to be replaced. */
export type MealToSwap = {
  mealPlanId: number;
  dayId: number;
  mealType: MealPlanSlot;
  calories?: number;
  multiplier: number;
  templateType: MealTemplateType;
};

/** Where the meals come from that can take its place: the library, or the client's own recipes. */
export const swapMealTabs = { system: 'system', client: 'client' } as const;
export type SwapMealTab = keyof typeof swapMealTabs;

/**
 * One meal is swapped at a time: the meal that is to go, and what has been loaded of those that can take its place. The two
 * switches are kept for the next swap, the filter begins anew with what the plan leaves out.
 */
export type SwapMealState = {
  mealToSwap: MealToSwap | null;
  data: PlannedMeal[];
  /** How many the server has. */
  total: number;
  search: string;
  filter: MealFilters;
  progressStatus: Status;
  swapInProgress: boolean;
  showOnlyMealsFitGoal: boolean;
  /** A client is told when a trainer swaps a meal. */
  sendSwapNotifications: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    mealPlanner: { swapMeal: SwapMealState };
  }
}
