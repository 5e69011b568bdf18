/**
 * Holds the texts of the preview before a workout starts.
 */
export const workoutPreview = {
  equipmentSectionTitle: 'Equipment:',
  start: 'Start',
  completedIn: 'Completed in',
  exercisesCount: (count: number) => `${count} Exericse${count === 1 ? '' : 's'}`,
};
