export const workoutDef = {
  nullScrEntryDeletedTitle: 'Workout has been deleted.',
  nullScrEntryDeletedText: 'It is no longer in the workout library.',
};
