export const workoutDefPaths = {
  get: 'workoutDef/get',
  set: 'workoutDef/set',
  delete: 'workoutDef/delete',
  copy: 'workoutDef/copy',
  isExist: 'workoutDef/isWorkoutExist',
  getList: 'workoutTemplate/getList',
} as const;
