/**
 * Sends an event to the open sockets of these users, and gives those who have none. A change that a device makes itself is
 * no news to it: the request's "authorization" spares it.
 */
export type Send = (userIDs: number[], event: object, spared?: string) => number[];
