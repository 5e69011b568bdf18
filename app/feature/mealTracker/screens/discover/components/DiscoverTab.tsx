export { Unbuilt as DiscoverTab } from '@/feature/mealTracker/screens/Unbuilt';
