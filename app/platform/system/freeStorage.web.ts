/** The storage that the browser still grants to the page, in bytes. */
export const getFreeStorage = async (): Promise<number> => {
  const { quota = 0, usage = 0 } = await navigator.storage.estimate();
  return quota - usage;
};
