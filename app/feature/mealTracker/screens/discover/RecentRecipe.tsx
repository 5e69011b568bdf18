export { Unbuilt as RecentRecipe } from '@/feature/mealTracker/screens/Unbuilt';
