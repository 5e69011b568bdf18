/** The headers of a request that only the app itself may repeat. They never leave the phone. */
export const sentOnce: Record<string, string> = {};
