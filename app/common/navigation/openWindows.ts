/** The open dialogs and other modal windows. The one in front is last. */
export const openWindows: object[] = [];
