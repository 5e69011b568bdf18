/** Does nothing: only in browsers do lists render new rows too late. */
export const drawInTime = () => undefined;
