const itemNouns: Record<string, string> = {
  workoutRegular: 'Workout',
  workoutInterval: 'Workout',
  workoutCircuit: 'Workout',
  bodyStat: 'Body stats',
  photo: 'Progress photos',
  reminderPhoto: 'Progress photos',
  fms: 'FMS',
  cardio: 'Cardio',
  nutrition: 'Nutrition',
};

export const moveItem = {
  dialogTitle: 'Replace item?',
  buildDialogMessage: (itemType: string | undefined, date: string) =>
    `${itemNouns[itemType ?? ''] ?? 'Calendar item'} already scheduled for ${date}.`,
  errorCantMove: 'Unable to move. Please check your internet connection',
};
