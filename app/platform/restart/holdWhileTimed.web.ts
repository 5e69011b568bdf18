import type { holdRestart } from './holdRestart';

/**
 * Does nothing: a page follows time zone changes without a restart. It restarts only when the user opens a screen that needs
 * the newer version, and restores running timers after that.
 */
export const holdWhileTimed: typeof holdRestart = () => () => undefined;
