/**
 * Tests begin at one moment in one time zone, so that what passes once passes on any day: Jest, the sandbox and the browser
 * alike, while the rest of the computer stays where it is. `TODAY='2027-03-28 10:00' TZ=Europe/Berlin` chooses another one, and
 * `TODAY=now` the present.
 */
const { TODAY = '2027-01-20 10:00' } = process.env;
// Days there have 23 and 25 hours, and can begin at one o'clock: what holds there holds everywhere.
process.env.TZ ??= 'America/Santiago';

/** So many milliseconds lie between now and the chosen moment. */
exports.ahead = TODAY === 'now' ? 0 : new Date(TODAY).getTime() - Date.now();

/** Puts the clock forward, or back. It goes on ticking, and timers keep their pace. */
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
