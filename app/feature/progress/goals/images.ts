/** Pictures by goal type, and the picture of an achieved goal. */
export const goalImages = {
  weightGoal: require('@/assets/made/goals/goal-weight.png'),
  nutritionGoal: require('@/assets/made/goals/goal-nutrition.png'),
  textGoal: require('@/assets/made/goals/customGoal.png'),
  fitnessGoal: require('@/assets/made/goals/fitnessGoal.png'),
  habitGoal: require('@/assets/made/goals/customHabitGoal.png'),
  achieved: require('@/assets/made/goals/goal-done.png'),
};

/** Returns the picture of a goal type. An unknown type gets the picture of a custom goal. */
export const getGoalImage = (type: string): number =>
  type in goalImages ? goalImages[type as keyof typeof goalImages] : goalImages.textGoal;
