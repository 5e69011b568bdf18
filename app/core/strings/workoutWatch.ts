/**
 * Holds the short labels for a workout on a watch.
 */
export const workoutWatch = {
  active: 'Active',
  calories: 'Cal',
  time: 'TIME',
};
