import type { BrowserContext } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';

/** Puts the clock forward, or back. It goes on ticking, and timers keep their pace. */
const shiftDate = (ahead: number) => {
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

/**
 * `TODAY='2027-03-28 10:00'` names another moment at which every file of journeys begins, in the time zone of `TZ`: for the
 * sandbox and the browser, while the rest of the computer stays where it is.
 */
const ahead = process.env.TODAY ? new Date(process.env.TODAY).getTime() - Date.now() : 0;
if (ahead) shiftDate(ahead);

export const bringToday = async (context: BrowserContext) => {
  if (ahead) await context.addInitScript(shiftDate, ahead);
};

const today = dayjs().startOf('day');
/** Next Monday, and on Sundays Thursday: every trainer works then, in the morning, and the calendar shows it by itself. */
export const workday = today.day(today.day() ? 8 : 4);
