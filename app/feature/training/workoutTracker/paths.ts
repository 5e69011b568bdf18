export const dailyWorkoutPaths = {
  get: 'dailyWorkout/get',
  set: 'dailyWorkout/set',
  delete: 'dailyWorkout/delete',
  setStatus: 'dailyWorkout/setStatus',
  getNote: 'dailyWorkout/getNote',
  saveNote: 'dailyWorkout/saveNote',
} as const;
