export const planWorkoutPaths = { getWorkoutDefList: 'trainingPlan/getWorkoutDefList' } as const;
