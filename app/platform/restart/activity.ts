/**
 * The state of Android's activity, which can end while the JavaScript goes on running. `isNeeded` is true if a feature in use
 * depends on the activity and works again only after a restart of the JavaScript.
 */
export const activity = { isNeeded: false, isLost: false };
