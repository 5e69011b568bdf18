export { Unbuilt as MealFilter } from '@/feature/mealTracker/screens/Unbuilt';
