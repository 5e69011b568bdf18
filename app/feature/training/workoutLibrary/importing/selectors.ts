/*
 * Reads the list of selected workouts from the import state in `videoWorkout`.
 */
import type { RootState } from '@/core/store/state';

const importWorkout = ({ videoWorkout }: RootState) => videoWorkout.importWorkout;

export const getSelectedWorkouts = (state: RootState) => importWorkout(state).selectedWorkoutList;
