/** Does nothing: only in browsers do animations wait while React renders. */
export const moveAtOnce = () => undefined;
