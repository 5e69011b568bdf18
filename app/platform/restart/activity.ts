/**
 * Android can end the app's activity and let the scripts live. They need it where something in use ends with it, and comes back
 * only when they begin anew.
 */
export const activity = { isNeeded: false, isLost: false };
