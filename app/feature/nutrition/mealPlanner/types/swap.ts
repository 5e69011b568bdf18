import type { MealFilters } from '@/common/nutrition/mealFilters';
import type { MealTemplateType } from '@/common/nutrition/types';
import type { Status } from '@/core/requests/fetchStatus';
import type { MealPlanSlot, PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';

declare module '@/common/navigation/types' {
  interface ScreenParams {
    MealSwapRecipe: { id: number };
  }
}

/** The planned meal that will be replaced. */
export type MealToSwap = {
  mealPlanId: number;
  dayId: number;
  mealType: MealPlanSlot;
  calories?: number;
  multiplier: number;
  templateType: MealTemplateType;
};

/** The source of the new meal: the library, or the client's own recipes. */
export const swapMealTabs = { system: 'system', client: 'client' } as const;
export type SwapMealTab = keyof typeof swapMealTabs;

/**
 * The state of a swap: the planned meal to replace, and the loaded meals that can replace it. `showOnlyMealsFitGoal` and
 * `sendSwapNotifications` are kept for the next swap. `filter` is reset to the plan's settings.
 */
export type SwapMealState = {
  mealToSwap: MealToSwap | null;
  data: PlannedMeal[];
  /** The total number of meals on the server. */
  total: number;
  search: string;
  filter: MealFilters;
  progressStatus: Status;
  swapInProgress: boolean;
  showOnlyMealsFitGoal: boolean;
  /** Whether the client gets a notification when a trainer replaces a meal. */
  sendSwapNotifications: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    mealPlanner: { swapMeal: SwapMealState };
  }
}
