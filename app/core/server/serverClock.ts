/** Milliseconds that a connection may take. A clock that is further off was set by hand. */
const LATE = 30_000;

let isBehind = 0;
/** Takes the time that an answer carries. Browsers keep that of other hosts to themselves. */
export const readServerClock = (date: unknown) => {
  const difference = Date.parse(String(date)) - Date.now();
  if (!Number.isNaN(difference)) isBehind = Math.abs(difference) > LATE ? difference : 0;
};

/** For what is compared with the times that the server gives: its own, whatever the phone's clock says. */
export const getServerTime = () => Date.now() + isBehind;
