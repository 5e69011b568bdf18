export { Unbuilt as ClientRecipeForm } from '@/feature/mealTracker/screens/Unbuilt';
