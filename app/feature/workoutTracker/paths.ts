export const dailyWorkoutPaths = {
  set: 'dailyWorkout/set',
  delete: 'dailyWorkout/delete',
  setStatus: 'dailyWorkout/setStatus',
} as const;
