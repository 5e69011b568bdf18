import { draw } from '../phosphor';
import type { PictureTable } from '../types';

/** Pictures for timed workouts. */
export default {
  timer: {
    ...draw({
      lock: 'lock-simple-fill',
      unlocked: 'lock-simple-open-fill',
      unlock: 'hand-swipe-right-fill',
      swipe: 'caret-double-right-bold',
      next: 'skip-forward-fill',
      previous: 'skip-back-fill',
      pause: 'pause-fill',
      resume: 'play-fill',
      stop: 'stop-fill',
      voiceCues: 'megaphone-fill',
    }),
    ...draw({ rest: 'hand-palm-fill', end: 'flag-checkered-fill' }, 84),
  },
} satisfies PictureTable;
