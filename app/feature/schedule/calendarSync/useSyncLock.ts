import { useEffect, useState } from 'react';
import { appState } from '@/platform/appState/appState';

/** The first sync is written in this time. */
const LOCKED_FOR = 5 * 60 * 1000;

/** Is it too early to choose another calendar? */
export const useSyncLock = (chosenAt: number | null) => {
  const [isLocked, setLocked] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const update = () => {
      clearTimeout(timer);
      const passed = Date.now() - (chosenAt ?? 0);
      // A clock that was set back must not lock the list for longer.
      const locked = passed >= 0 && passed < LOCKED_FOR;
      setLocked(locked);
      if (locked) timer = setTimeout(update, LOCKED_FOR - passed);
    };
    update();
    // A phone's timers stand still while it sleeps.
    const stopListening = appState.listen(update);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [chosenAt]);
  return isLocked;
};
