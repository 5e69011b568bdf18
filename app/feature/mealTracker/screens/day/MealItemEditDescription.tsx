export { Unbuilt as MealItemEditDescription } from '@/feature/mealTracker/screens/Unbuilt';
