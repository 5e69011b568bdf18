/**
 * Sets the date and the time zone for all tests, so that their results don't depend on the day. Applies to Jest, the sandbox
 * and the browser, but not to the rest of the computer. `TODAY='2027-03-28 10:00' TZ=Europe/Berlin` sets another date and time
 * zone, and `TODAY=now` uses the current time.
 */
const { TODAY = '2027-01-20 10:00' } = process.env;
// In this time zone, days can have 23 or 25 hours and start at one o'clock. Code that works there works everywhere.
process.env.TZ ??= 'America/Santiago';

/** The difference between the chosen time and the current time, in milliseconds. */
exports.ahead = TODAY === 'now' ? 0 : new Date(TODAY).getTime() - Date.now();

/** Shifts the clock. It continues to run, and timers aren't affected. */
exports.shiftDate = (/** @type {number} */ ahead) => {
  const { now } = Date;
  Date.now = () => now() + ahead;
  globalThis.Date = new Proxy(Date, {
    apply() {
      return new Date().toString();
    },
    construct(real, values, made) {
      return Reflect.construct(real, values.length ? values : [Date.now()], made);
    },
  });
  Date.prototype.constructor = Date;
};
