/** The headers of a request that nobody but the app may send again. They never leave the phone. */
export const sentOnce: Record<string, string> = {};
