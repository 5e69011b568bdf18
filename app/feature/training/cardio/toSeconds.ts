/** What the screens show of a timer, and what the watch is told. */
export const toSeconds = (elapsedTime = 0) => Math.round(elapsedTime / 1000);
