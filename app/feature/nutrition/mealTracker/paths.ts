/** Paths of photos that only their user can load. */
export const mealPicturePaths = {
  meal: 'mealPhoto/getImage',
  template: 'mealTemplate/getImage',
} as const;
