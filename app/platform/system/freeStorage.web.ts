/** How many bytes the browser leaves to the page. */
export const getFreeStorage = async (): Promise<number> => {
  const { quota = 0, usage = 0 } = await navigator.storage.estimate();
  return quota - usage;
};
