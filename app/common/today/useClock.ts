import { useEffect, useReducer } from 'react';

/** Draws the component anew every so many milliseconds: what it shows hangs on the time. */
export const useClock = (every: number) => {
  const [, look] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const timer = setInterval(look, every);
    return () => clearInterval(timer);
  }, [every]);
};
