import { dialogs } from './dialogs';

/** The texts of the interval workout: those of the dialogs, some of them replaced. */
export const workoutInterval = {
  ...dialogs,

  discardText: 'Discard this workout?',
  start: 'START',
  getReady: 'GET READY',
  remaining: 'Remaining',
  completed: 'Completed',
  comingNext: 'Up Next',
  workoutPaused: 'Workout Paused',
  workoutResume: 'Resuming workout',
  swipeToUnlock: 'SWIPE TO UNLOCK',
  workoutEndName: 'End of workout',
  workoutEndType: 'workoutEnd',
  workoutRestType: 'rest',
  workoutCardioType: 'cardio',
  endWorkout: 'End workout',
  completeAlert: 'Workout Complete!',
  completeText: 'Do you have any stats to enter?',
  enterStats: 'Enter Stats',
  justComplete: 'Just Complete',
  letsGo: 'Let’s go!',
};
