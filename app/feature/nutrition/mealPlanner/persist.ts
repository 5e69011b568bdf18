import type { SlicePersistence } from '@/core/persistence/types';

/** For the slice `mealPlanner`. A swap ends when the app is closed. The user's settings for swaps are kept. */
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
