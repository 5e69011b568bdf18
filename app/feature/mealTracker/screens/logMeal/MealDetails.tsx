export { Unbuilt as MealDetails } from '@/feature/mealTracker/screens/Unbuilt';
