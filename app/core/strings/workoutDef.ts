/**
 * Holds the texts for saving, duplicating and deleting a library workout.
 */
export const workoutDef = {
  nullScrEntryDeletedTitle: 'Workout has been deleted.',
  nullScrEntryDeletedText: 'It is no longer in the workout library.',
  edit: 'Edit workout',
  cantSave: "Can't save",
  needsExercise: 'Workout must have at lease 1 exercise',
  cantDuplicate: "Can't duplicate workout",
  cantApply: "Can't apply changes to training plan",
  // Zero gives an empty string, so no '0 Upcoming' appears.
  upcoming: (count: number) => (count ? `${count} Upcoming` : ''),
};
