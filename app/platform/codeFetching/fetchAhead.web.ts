import type { FetchAhead } from './types';

// Safari has no word for being idle.
const whenIdle = globalThis.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200));

/** One piece after the other, whenever the browser has nothing better to do. */
export const fetchAhead: FetchAhead = ([next, ...rest]) => {
  whenIdle(async () => {
    await next?.();
    if (rest.length) fetchAhead(rest);
  });
};
