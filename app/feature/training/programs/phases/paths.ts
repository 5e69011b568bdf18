export const planWorkoutPaths = {
  getList: 'trainingPlan/getList',
  get: 'trainingPlan/get',
  set: 'trainingPlan/set',
  add: 'trainingPlan/add',
  saveAs: 'trainingPlan/saveAs',
  extend: 'trainingPlan/extend',
  delete: 'trainingPlan/delete',
  getWorkoutDefList: 'trainingPlan/getWorkoutDefList',
  addWorkout: 'trainingPlan/addWorkout',
  getDailyWorkoutList: 'trainingPlan/getDailyWorkoutList',
} as const;
