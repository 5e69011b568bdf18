import type { SlicePersistence } from '@/core/persistence/types';

/** Of the slice `mealPlanner`. A swap ends with the app; what the user chose for all of them stays. */
export const persist: SlicePersistence = {
  transforms: [
    {
      branches: ['swapMeal'],
      onPersist: ({ filter, showOnlyMealsFitGoal, sendSwapNotifications }) => ({
        filter,
        showOnlyMealsFitGoal,
        sendSwapNotifications,
      }),
    },
  ],
  migrations: {
    8: (stored) => ({
      ...stored,
      swapMeal: { ...stored.swapMeal, filter: { ...stored.swapMeal?.filter, sides: [] } },
    }),
  },
};
