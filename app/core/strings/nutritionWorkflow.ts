export const nutritionWorkflow = {
  mealPhotos: {
    title: 'Meal Photos',
    workflow: 'mealPhoto' as const,
  },
  fullMealTracking: {
    title: 'Full meal tracking',
    workflow: 'fullMeal' as const,
  },
};
