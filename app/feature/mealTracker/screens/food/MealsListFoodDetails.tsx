export { Unbuilt as MealsListFoodDetails } from '@/feature/mealTracker/screens/Unbuilt';
