/**
 * When something that was read last got an answer, and when it last got none. A phone that tells of a connection may have none, and
 * says "none" at a start before it has looked. Since `cutOffAt` the phone itself knows of no connection, so that nothing leaves it.
 */
export const reception = { answeredAt: 0, missedAt: 0, cutOffAt: 0 };
