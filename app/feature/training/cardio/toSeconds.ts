/** Converts milliseconds into the seconds that the screens show and the watch receives. */
export const toSeconds = (elapsedTime = 0) => Math.round(elapsedTime / 1000);
