export { Unbuilt as ClientRecipes } from '@/feature/mealTracker/screens/Unbuilt';
