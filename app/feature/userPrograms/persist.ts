export { planWorkoutsPersist } from '@/feature/planWorkouts/persist';
