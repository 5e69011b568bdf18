/**
 * Shows how reliable the connection is. `answeredAt` is the time when a read request last got a response, and
 * `missedAt` when one last got none. `cutOffAt` is the time since which the phone reports no connection, or 0. The
 * phone's report alone isn't enough, because it can miss a lost connection.
 */
export const reception = { answeredAt: 0, missedAt: 0, cutOffAt: 0 };
