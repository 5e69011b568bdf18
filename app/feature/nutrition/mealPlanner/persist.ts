import type { SlicePersistence } from '@/core/persistence/types';

/**
 * Says what the slice `mealPlanner` keeps across restarts: only the user's settings for swaps, because an unfinished swap ends
 * when the app is closed.
 */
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
