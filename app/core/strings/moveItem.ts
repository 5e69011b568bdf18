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
  buildDialogMessage: (itemType: string | undefined, date: string, isDone = false) => {
    const noun = itemNouns[itemType ?? ''] ?? 'Calendar item';
    if (!isDone) return `${noun} already scheduled for ${date}.`;
    return `${noun} already entered for ${date}. What was entered there will be deleted.`;
  },
  errorCantMove: 'Unable to move. Please check your internet connection',
};
