export const nutritionPaths = {
  // Days
  get: 'dailyNutrition/get',
  getById: 'dailyNutrition/getById',
  getList: 'dailyNutrition/getList',
  delete: 'dailyNutrition/delete',

  // Meals of a day
  addMeal: 'dailyNutrition/addMeal',
  setMeal: 'dailyNutrition/setMeal',
  deleteMeal: 'dailyNutrition/deleteMeal',
  copyMeal: 'dailyNutrition/copyMeal',
  trackMeal: 'dailyNutrition/trackMeal',

  // Foods
  getFoodList: 'dailyNutrition/getFoodList',
  getFood: 'dailyNutrition/getFood',
  getFoodByBarcode: 'dailyNutrition/getFoodByBarcode',
  getFavoriteFood: 'dailyNutrition/getFavoriteFood',
  addFavoriteFood: 'dailyNutrition/addFavoriteFood',
  deleteFavoriteFood: 'dailyNutrition/deleteFavoriteFood',
  addCustomFood: 'dailyNutrition/addCustomFood',
  setCustomFood: 'dailyNutrition/setCustomFood',
  deleteCustomFood: 'dailyNutrition/deleteCustomFood',

  // Recipes and favourite meals
  getSavedMealsList: 'dailyNutrition/getSavedMealsList',
  getSavedMeal: 'dailyNutrition/getSavedMeal',
  saveToSavedMeals: 'dailyNutrition/saveToSavedMeals',
  setSavedMeal: 'dailyNutrition/setSavedMeal',
  addMealTemplate: 'dailyNutrition/addMealTemplate',
  setMealTemplate: 'dailyNutrition/setMealTemplate',
  deleteMealTemplate: 'dailyNutrition/deleteMealTemplate',
  getTabMealsLibrary: 'dailyNutrition/getTabMealsLibrary',

  getMfpUpsellCode: 'dailyNutrition/getMfpUpsellCode',
} as const;
