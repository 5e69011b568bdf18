/** On phones, lists do so by themselves. */
export const drawRowsOnce = () => undefined;
