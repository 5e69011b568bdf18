import { useEffect, useReducer } from 'react';

/** Renders the component again every `every` milliseconds, for texts that depend on the current time. */
export const useClock = (every: number) => {
  const [, look] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const timer = setInterval(look, every);
    return () => clearInterval(timer);
  }, [every]);
};
