export { Unbuilt as SavedMealsFoodDetails } from '@/feature/mealTracker/screens/Unbuilt';
