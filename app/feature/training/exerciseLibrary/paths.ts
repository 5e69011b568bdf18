export const exercisePaths = {
  get: 'exercise/get',
  search: 'exercise/search',
  add: 'exercise/add',
  set: 'exercise/set',
  delete: 'exercise/delete',
  getBestStats: 'exercise/getBestStats',
  getPastStats: 'exercise/getPastStats',
  getExerciseImage: 'exercise/getExerciseImage',
} as const;
