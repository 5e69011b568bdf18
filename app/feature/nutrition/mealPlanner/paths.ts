export const mealPlanPaths = {
  get: '/mealPlan/get',
  generate: '/mealPlan/generate',
  swapMeal: '/mealPlan/swapMeal',
  getPDFUrl: '/mealPlan/getPDFUrl',
  set: '/mealPlan/set',
  delete: '/mealPlan/delete',
  setGoal: '/mealPlan/setGoal',
} as const;

/** Requests for a client's favourite meals. */
export const favoriteMealPaths = {
  get: 'dailyNutrition/getFavoriteMeal',
  delete: 'dailyNutrition/deleteFavoriteMeal',
  add: 'dailyNutrition/addFavoriteMeal',
} as const;

export const groceryListPaths = {
  generate: '/groceryList/generate',
  get: '/groceryList/get',
  delete: '/groceryList/delete',
  checkItem: '/groceryList/checkItem',
  checkAllItems: '/groceryList/checkAllItems',
} as const;
