export { Unbuilt as PartnerAppConflictModal } from '@/feature/mealTracker/screens/Unbuilt';
