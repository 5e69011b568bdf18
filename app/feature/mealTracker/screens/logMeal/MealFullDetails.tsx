export { Unbuilt as MealFullDetails } from '@/feature/mealTracker/screens/Unbuilt';
