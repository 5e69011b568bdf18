export { Unbuilt as NutritionGraph } from '@/feature/mealTracker/screens/Unbuilt';
