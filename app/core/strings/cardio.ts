import { dialogs } from './dialogs';
import { trackerStrings } from './trackerStrings';

/** The texts of the cardio tracker: those of the dialogs and of the workout tracker, some of them replaced. */
export const cardio = {
  ...dialogs,
  ...trackerStrings,

  discardText: 'Discard this activity?',
  errorNotFound: 'Cannot find cardio workout. Entry may have been deleted.',
  markAsComplete: 'Mark as complete',
  distance: 'Distance',
  time: 'Time',
  typeMyOwn: 'Type my own',
  completeNoTarget: 'Complete with no target',
  goNoTarget: 'Go Without Target',
  none: 'None',
  heartZone: (zone: number) => `HR Zone ${zone}`,
  /**
   * Shown if the user enters a distance or a time, such as "5 km", as a text target. Suggests the right type of target
   * instead.
   */
  hints: {
    distance: 'Seems like you’re trying to set a distance target. Try to use a distance target instead.',
    time: 'Seems like you’re trying to set a time target. Try to use a time target instead.',
    interval: 'Seems like you’re trying to do a HR/metcon interval. Find out',
    intervalLink: 'how to build it as an interval workout',
    intervalEnd: 'instead.',
  },
  dialogTitle: '',
  startButton: 'START NOW',
  startNow: 'Start now',
  errorUnableToSave: 'Unable to save Cardio',
  completed: 'Completed',
  setTarget: 'Set a target',
  stopwatchTitle: 'Cardio',
  controls: { pause: 'Pause', resume: 'Resume', stop: 'Stop', lock: 'Lock the screen', unlock: 'Unlock the screen' },
  start: 'START',
  workoutPaused: 'Activity Paused',
  workoutResume: 'Resuming workout',
  swipeToUnlock: 'SWIPE TO UNLOCK',
  endTitle: 'End cardio now?',
  endText: "We'll save this cardio and show you any new personal bests achieved.",
  targetTitle: 'Set a target for this cardio activity?',
  endWorkout: 'End activity',
  description: 'Enter your stats for this activity, then tap save.',
  timeLeft: 'Time left:',
  targetReached: 'Target reached',
  banner: 'Any stats to record from this workout?\nIt’s completely optional.',
  swipeToUnlockNew: 'Swipe to Unlock',
};
