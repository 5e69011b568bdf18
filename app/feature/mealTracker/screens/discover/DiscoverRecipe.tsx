export { Unbuilt as DiscoverRecipe } from '@/feature/mealTracker/screens/Unbuilt';
