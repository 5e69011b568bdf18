/**
 * Sends an event to the open sockets of these users, and returns the users without one. Pass the request's "authorization"
 * header as `spared` to skip the device that made the change.
 */
export type Send = (userIDs: number[], event: object, spared?: string) => number[];
