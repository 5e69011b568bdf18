import { useEffect, useState } from 'react';
import { appState } from '@/platform/appState/appState';

/** The longest time that the first sync can take, in milliseconds. */
const LOCKED_FOR = 5 * 60 * 1000;

/** Tells whether the first sync is still running, so that the user can't select another calendar yet. */
export const useSyncLock = (chosenAt: number | null) => {
  const [isLocked, setLocked] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const update = () => {
      clearTimeout(timer);
      const passed = Date.now() - (chosenAt ?? 0);
      // If the phone's clock was set back, `passed` is negative. Unlock the list then, because it would stay locked for too
      // long.
      const locked = passed >= 0 && passed < LOCKED_FOR;
      setLocked(locked);
      if (locked) timer = setTimeout(update, LOCKED_FOR - passed);
    };
    update();
    // Timers stop while the phone sleeps, so check again when the user returns to the app.
    const stopListening = appState.listen(update);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [chosenAt]);
  return isLocked;
};
