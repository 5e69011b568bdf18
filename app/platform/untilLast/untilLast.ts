/**
 * Runs `start` when the first of several callers begins to use something, and `end` when the last one has finished. A caller
 * begins by calling the returned function, and finishes by calling the function that it gets from it. `start` and `end` are
 * asynchronous and run in the order of the calls.
 */
export const untilLast = (start: () => Promise<unknown>, end: () => Promise<unknown>) => {
  const holders = new Set<symbol>();
  let done: Promise<unknown> = Promise.resolve();
  const then = (next: () => Promise<unknown>) => {
    done = done.then(next).catch(() => undefined);
  };
  return () => {
    const holder = Symbol();
    if (!holders.size) then(start);
    holders.add(holder);
    return () => {
      if (holders.delete(holder) && !holders.size) then(end);
    };
  };
};
