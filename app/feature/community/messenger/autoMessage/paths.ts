/**
 * Holds the request path that the service of automatic messages uses.
 */
export const autoMessagePaths = { send: '/automessage/send' } as const;
