/** Does nothing: only in browsers is it slow to measure many views one by one. */
export const measureTogether = () => undefined;
