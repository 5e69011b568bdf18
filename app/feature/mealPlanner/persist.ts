import type { SlicePersistence } from '@/core/persistence/types';

/** Of the slice `mealPlanner`. */
export const persist: SlicePersistence = {
  migrations: {
    8: (stored) => ({
      ...stored,
      swapMeal: { ...stored.swapMeal, filter: { ...stored.swapMeal?.filter, sides: [] } },
    }),
  },
};
