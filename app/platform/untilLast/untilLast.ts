/** Starts with the first who asks, and ends with the last to let go. What takes its time is done in the order of the asking. */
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
