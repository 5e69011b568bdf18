export { Unbuilt as MealsListScreen } from '@/feature/mealTracker/screens/Unbuilt';
