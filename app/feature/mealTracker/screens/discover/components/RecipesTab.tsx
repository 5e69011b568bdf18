export { Unbuilt as RecipesTab } from '@/feature/mealTracker/screens/Unbuilt';
