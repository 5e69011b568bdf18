export const workoutBuilder = {
  searchForExerciseHint: 'Search for an exercise',
  targetDescription: 'Tell your client what to aim for in this exercise, like a number of reps or a weight.',
  actionSheet: {
    title: 'Select workout type',
  },
  dialog: {
    title: 'Workout name',
  },
  importActionSheet: {
    title: 'Import workouts from',
  },
  closeAlert: {
    title: (isEdit: boolean) => (isEdit ? 'Discard changes?' : 'Discard this workout?'),
    description: 'Anything you have not saved will be lost.',
    cancel: 'Cancel',
    delete: 'Discard',
  },
};
