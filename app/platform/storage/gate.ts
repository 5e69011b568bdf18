let opened: Promise<void> | undefined;
const underWay = new Set<Promise<unknown>>();

/** All that reads or writes the storage goes through it. While it is shut, whoever comes waits. */
export const gate = {
  async pass<Value>(work: () => Promise<Value>): Promise<Value> {
    while (opened) await opened;
    const working = work();
    underWay.add(working);
    try {
      return await working;
    } finally {
      underWay.delete(working);
    }
  },
  /** Ends when nothing is under way any more. Gives what opens it again. */
  async shut() {
    let open = () => {};
    opened = new Promise((resolve) => {
      open = () => {
        opened = undefined;
        resolve();
      };
    });
    await Promise.allSettled(underWay);
    return open;
  },
};
