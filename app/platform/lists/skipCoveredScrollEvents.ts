/** Does nothing: on phones, a list behind another screen keeps its scroll position. */
export const skipCoveredScrollEvents = () => undefined;
