import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';

const pickedFoods = ['selectedFood', 'selectedFoodAllIds', 'foodServingAmountInput'];

/**
 * By branch, what a restart must not lose: the days that can be looked at offline, the photos that haven't reached the
 * server, the foods that were picked, the meal that was being written, the user's filters, the banners that the user doesn't
 * want any more. All else is loaded anew, or belonged to a screen that is gone.
 */
const KEPT: Record<string, string[]> = {
  clientRecipes: ['filters'],
  discoverMeals: ['filters'],
  foodTracking: [...pickedFoods, 'foodSelectedServing', 'begunWith'],
  mealFoodTracking: [...pickedFoods, 'dates', 'mealType'],
  meals: ['failedMealImages'],
  mfpUpsellBanner: ['connectBanner', 'hideDashReauthBanner', 'hideDiaryReauthBanner'],
  pastMealsTabReducer: ['nutrition'],
  savedMeals: ['failedSavedMealImages'],
};
const branches = Object.keys(KEPT);

/** Of the slice `mealTracker`. */
export const persist: SlicePersistence = {
  whitelist: branches,
  transforms: [{ branches, onPersist: (branch, name) => pickIds(branch, KEPT[name]) }],
  migrations: {
    3: ({ meals, ...stored }) => stored,
    8: (stored) => ({
      ...stored,
      discoverMeals: { ...stored.discoverMeals, filters: { ...stored.discoverMeals?.filters, sides: [] } },
    }),
    10: (stored) => ({
      ...stored,
      pastMealsTabReducer: { ...stored.pastMealsTabReducer, selectedMeals: [] },
      discoverMeals: { ...stored.discoverMeals, selectedMeals: [] },
      savedMeals: { ...stored.savedMeals, selectedMeals: [] },
    }),
    13: ({ mfpUpsellBanner, ...stored }) => stored,
  },
};
