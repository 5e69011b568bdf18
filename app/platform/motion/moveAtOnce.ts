/** Phones move their views beside the app's own thread. */
export const moveAtOnce = () => undefined;
