export const videoWorkout = {
  remainingTime: 'REMAINING TIME',
  endWorkout: 'End workout',
  noMasterProgram: 'No master Programs found in this folder',
  noWorkoutFromMasterProgram: 'No workouts found in this master program',
  noWorkoutFromTrainingPhase: 'No workouts found in this training phase',
  noMasterWorkout: 'No master workouts found in this folder',
  airPlaying: 'Video is currently playing through\nairplay mode on TV',
  googleCasting: 'Video is currently playing through\ncast mode on TV',
  processing: 'Processing',
};
