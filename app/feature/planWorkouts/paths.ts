export const planWorkoutPaths = {
  getWorkoutDefList: 'trainingPlan/getWorkoutDefList',
  addWorkout: 'trainingPlan/addWorkout',
  getDailyWorkoutList: 'trainingPlan/getDailyWorkoutList',
} as const;
