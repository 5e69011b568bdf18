/**
 * Holds the path to which the app's own server takes usage events.
 */
export const usagePaths = { throwEvent: '/usage/throwEvent' } as const;
