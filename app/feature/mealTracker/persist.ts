/*
 * Brings stored meal data of older shapes up to the present one, step by step.
 */
import type { SlicePersistence } from '@/core/persistence/types';

/** Of the slice `mealTracker`. */
export const persist: SlicePersistence = {
  migrations: {
    3: ({ meals, ...stored }) => stored,
    // Spreading an undefined value adds nothing, so this also works where discoverMeals or its
    // filters were never stored.
    8: (stored) => ({
      ...stored,
      discoverMeals: { ...stored.discoverMeals, filters: { ...stored.discoverMeals?.filters, sides: [] } },
    }),
    // Empties the picks of all three lists but keeps their other data.
    10: (stored) => ({
      ...stored,
      pastMealsTabReducer: { ...stored.pastMealsTabReducer, selectedMeals: [] },
      discoverMeals: { ...stored.discoverMeals, selectedMeals: [] },
      savedMeals: { ...stored.savedMeals, selectedMeals: [] },
    }),
    13: ({ mfpUpsellBanner, ...stored }) => stored,
  },
};
