export { Unbuilt as SavedMealsEditDescription } from '@/feature/mealTracker/screens/Unbuilt';
