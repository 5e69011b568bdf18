/** Does nothing: on phones, lists don't render their rows again. */
export const drawRowsOnce = () => undefined;
