/** Milliseconds that a connection may take. A clock that is further off was set by hand. */
const LATE = 30_000;

/** Milliseconds that the server is ahead of the phone. */
let ahead = 0;
/** Takes the time that the answer to a request carries. Browsers keep that of other hosts to themselves. */
export const readServerClock = (date: unknown, askedAt: number) => {
  const now = Date.now();
  const difference = Date.parse(String(date)) - now;
  // It may have waited for a phone that slept.
  const isOld = Math.abs(now - askedAt) > LATE;
  if (!Number.isNaN(difference) && !isOld) ahead = Math.abs(difference) > LATE ? difference : 0;
};

/** For what is compared with the times that the server gives: its own, whatever the phone's clock says. */
export const getServerTime = () => Date.now() + ahead;
