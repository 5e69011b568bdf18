/** Does nothing: only in browsers do lists render all their rows again whenever they add some. */
export const drawRowsOnce = () => undefined;
