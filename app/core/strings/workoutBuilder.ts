/**
 * Holds the texts of the screen where a workout is put together: its controls, the target of an
 * exercise, and the dialogs for naming, importing and closing. The target hints vary with the kind
 * of exercise, and `general` names no particular measure.
 */
export const workoutBuilder = {
  searchForExerciseHint: 'Search for an exercise',
  targetDescription: 'Tell your client what to aim for in this exercise, like a number of reps or a weight.',
  instructions: 'Instructions',
  addInstructions: 'Add instructions',
  editInstructions: 'Edit instructions',
  instructionsPlaceholder: 'What should the client know before they start?',
  controls: {
    delete: 'Delete',
    superset: 'Superset',
    circuit: 'Circuit',
    insert: 'Exercise',
    addRest: 'Rest',
  },
  // Names the row in the label, so that the same control can be told apart on different rows.
  move: (row: string) => `Move ${row}`,
  moveUp: 'Move up',
  moveDown: 'Move down',
  select: (row: string) => `Select ${row}`,
  target: {
    title: 'Set target',
    save: 'SAVE',
    typeSection: 'TARGET TYPE',
    text: 'Text',
    time: 'Time',
    valueSection: 'WHAT SHOULD THE TARGET BE?',
    textTarget: 'Text target',
    hints: {
      general: 'any notes for this exercise',
      endurance: 'reps, tempo, etc',
      strength: 'reps, weight, tempo, etc',
    },
  },
  /** The name of a workout that is only created for certain days. */
  workoutOfTheDay: 'Workout of the day',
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
    // Editing puts only the changes at risk, but closing a new workout loses all of it, so the
    // questions differ.
    title: (isEdit: boolean) => (isEdit ? 'Discard changes?' : 'Discard this workout?'),
    description: 'Anything you have not saved will be lost.',
    cancel: 'Cancel',
    delete: 'Discard',
  },
};
