export { Unbuilt as SavedMeals } from '@/feature/mealTracker/screens/Unbuilt';
