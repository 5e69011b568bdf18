export { Unbuilt as MealsPhotos } from '@/feature/mealTracker/screens/Unbuilt';
