/**
 * When a read request last got a response (`answeredAt`), when one last got none (`missedAt`), and since when the phone reports no
 * connection (`cutOffAt`, 0 while it reports one). The phone's report alone isn't reliable: it can miss a lost connection.
 */
export const reception = { answeredAt: 0, missedAt: 0, cutOffAt: 0 };
