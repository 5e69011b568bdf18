/** Pictures, which only their user gets. */
export const mealPicturePaths = {
  meal: 'mealPhoto/getImage',
  template: 'mealTemplate/getImage',
} as const;
