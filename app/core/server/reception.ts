/**
 * When something that was read last got an answer, and when it last got none. A phone that tells of a connection may have none, and
 * says "none" at a start before it has looked.
 */
export const reception = { answeredAt: 0, missedAt: 0 };
