export { Unbuilt as CustomFood } from '@/feature/mealTracker/screens/Unbuilt';
