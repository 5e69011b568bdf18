export { Unbuilt as MealFoodDetails } from '@/feature/mealTracker/screens/Unbuilt';
