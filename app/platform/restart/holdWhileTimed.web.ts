import type { holdRestart } from './holdRestart';

/**
 * A page follows the time zone as it is, and starts anew only for a screen that is asked for and needs the newer version. What is
 * timed is there again after that.
 */
export const holdWhileTimed: typeof holdRestart = () => () => undefined;
