export const workoutWatch = {
  active: 'Active',
  calories: 'Cal',
};
