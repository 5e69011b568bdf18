/**
 * Holds the request paths for changing a habit's daily items.
 */
export const habitPaths = {
  setDailyItem: 'habits/setDailyItem',
  deleteDailyItem: 'habits/deleteDailyItem',
} as const;
