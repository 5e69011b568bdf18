/** The icons for workouts with a timer. */
export const timerImages = {
  lock: require('@/assets/made/timer/lock.png'),
  /** Shows how to open the lock. */
  unlock: require('@/assets/made/timer/unlock.png'),
  unlocked: require('@/assets/made/timer/unlocked.png'),
  swipe: require('@/assets/made/timer/swipe.png'),
  next: require('@/assets/made/timer/next.png'),
  previous: require('@/assets/made/timer/previous.png'),
  pause: require('@/assets/made/timer/pause.png'),
  resume: require('@/assets/made/timer/resume.png'),
  stop: require('@/assets/made/timer/stop.png'),
};
