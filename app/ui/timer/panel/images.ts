/** The controls of workouts that run by the clock. */
export const timerImages = {
  lock: require('@/assets/made/timer/lock.png'),
  /** How a lock is opened. */
  unlock: require('@/assets/made/timer/unlock.png'),
  unlocked: require('@/assets/made/timer/unlocked.png'),
  swipe: require('@/assets/made/timer/swipe.png'),
  next: require('@/assets/made/timer/next.png'),
  previous: require('@/assets/made/timer/previous.png'),
  pause: require('@/assets/made/timer/pause.png'),
  resume: require('@/assets/made/timer/resume.png'),
  stop: require('@/assets/made/timer/stop.png'),
};
