export { Unbuilt as MealTrackerTabs } from '@/feature/mealTracker/screens/Unbuilt';
