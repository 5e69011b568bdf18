import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';

const pickedFoods = ['selectedFood', 'selectedFoodAllIds', 'foodServingAmountInput'];

/**
 * The fields that are stored for each part of the slice: days for offline use, failed photos, selected foods, the new meal,
 * filters, and hidden banners. Everything else is loaded again or belongs to a closed screen.
 */
const KEPT: Record<string, string[]> = {
  clientRecipes: ['filters'],
  discoverMeals: ['filters'],
  foodTracking: [...pickedFoods, 'foodSelectedServing', 'begunWith', 'opening'],
  mealFoodTracking: [...pickedFoods, 'dates', 'mealType'],
  meals: ['failedMealImages'],
  mfpUpsellBanner: ['connectBanner', 'hideDashReauthBanner', 'hideDiaryReauthBanner'],
  pastMealsTabReducer: ['nutrition'],
  savedMeals: ['failedSavedMealImages'],
};
const branches = Object.keys(KEPT);

/** Says what the slice `mealTracker` keeps across restarts. */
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
