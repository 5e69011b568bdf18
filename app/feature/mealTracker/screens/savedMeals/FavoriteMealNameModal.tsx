export { Unbuilt as FavoriteMealNameModal } from '@/feature/mealTracker/screens/Unbuilt';
