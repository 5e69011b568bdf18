/**
 * Holds the texts for playing video workouts and for importing workouts into a program. The name
 * conflicts have two texts, because only one of them leaves the user a choice.
 */
export const videoWorkout = {
  remainingTime: 'REMAINING TIME',
  endWorkout: 'End workout',
  noMasterProgram: 'No master Programs found in this folder',
  noWorkoutFromMasterProgram: 'No workouts found in this master program',
  noWorkoutFromTrainingPhase: 'No workouts found in this training phase',
  noMasterWorkout: 'No master workouts found in this folder',
  import: {
    button: 'Import',
    search: 'Search workouts',
    searchPrograms: 'Search programs',
    sharedWorkouts: 'Shared workouts',
    myWorkouts: 'My workouts',
    nameTaken: "You've Already Used That Name.",
    // Asks a question that `replace` and `keepBoth` answer.
    replaceOrKeep: (name: string) =>
      `Workout with the name "${name}" already exists in this program. Do you want to replace it or create a new copy and keep both.`,
    // Used where replacing is ruled out, so it states the fact and asks nothing.
    videoStays: (name: string) =>
      `Workout with the name "${name}" already exists in this program. You can not overwrite the video workout.`,
    replace: 'Replace',
    keepBoth: 'Keep Both',
    noPhase: 'Choose the training phase that the workouts are for first.',
  },
  airPlaying: 'Video is currently playing through\nairplay mode on TV',
  googleCasting: 'Video is currently playing through\ncast mode on TV',
  processing: 'Processing',
};
