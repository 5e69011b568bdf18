import type { BrowserContext } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { ahead, shiftDate } from '../tools/testTime';

// For the sandbox, which runs in this process.
shiftDate(ahead);

export const bringToday = async (context: BrowserContext) => {
  await context.addInitScript(shiftDate, ahead);
};

const today = dayjs().startOf('day');
/** Next Monday, and on Sundays Thursday: every trainer works then, in the morning, and the calendar shows it by itself. */
export const workday = today.day(today.day() ? 8 : 4);
