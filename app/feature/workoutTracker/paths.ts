export const dailyWorkoutPaths = {
  get: 'dailyWorkout/get',
  set: 'dailyWorkout/set',
  delete: 'dailyWorkout/delete',
  setStatus: 'dailyWorkout/setStatus',
} as const;
