/**
 * Returns a function that several callers can use at once. The first call runs `start`, and the last release runs `end`. Both
 * are asynchronous and run in the order of the calls.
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
