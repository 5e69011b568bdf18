/** Milliseconds that a response may take. If the server's clock and the phone's clock differ by more, the phone's clock is wrong. */
const LATE = 30_000;

/** Milliseconds by which the server's clock is ahead of the phone's. */
let ahead = 0;
/** Reads the server's time from the date of a response. Browsers hide that header for other hosts. */
export const readServerClock = (date: unknown, askedAt: number) => {
  const now = Date.now();
  const difference = Date.parse(String(date)) - now;
  // If the response is handled late, the phone may have slept in between. Then the date in the response is outdated.
  const isOld = Math.abs(now - askedAt) > LATE;
  if (!Number.isNaN(difference) && !isOld) ahead = Math.abs(difference) > LATE ? difference : 0;
};

/** The current time of the server. Use it to compare with times from the server, since the phone's clock may be wrong. */
export const getServerTime = () => Date.now() + ahead;
