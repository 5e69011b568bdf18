/**
 * Shows how reliable the connection is. `answeredAt` is the time when a read request last got a response, and
 * `missedAt` when one last got none. `refusedAt` is the time when the server last refused one, so the connection worked.
 * `cutOffAt` is the time since which the phone reports no connection, or 0. The phone's report alone isn't enough,
 * because it can miss a lost connection.
 */
export const reception = { answeredAt: 0, missedAt: 0, refusedAt: 0, cutOffAt: 0 };

/** True if the last load that failed got a response. So the reason wasn't the connection. */
export const wasRefused = () => !reception.cutOffAt && reception.refusedAt > reception.missedAt;
