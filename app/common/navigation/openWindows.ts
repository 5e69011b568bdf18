/** The windows that are open over the app's own, the one in front last. */
export const openWindows: object[] = [];
