let opened: Promise<void> | undefined;
const underWay = new Set<Promise<unknown>>();

/** Every read or write of the storage goes through this gate. While it is shut, new ones wait. */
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
  /** Shuts the gate. Resolves when all running reads and writes have ended, with a function that opens the gate again. */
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
