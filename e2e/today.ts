import type { BrowserContext } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { ahead, shiftDate } from '../tools/testTime';

// Shifts the date of this process, in which the sandbox runs.
shiftDate(ahead);

export const bringToday = async (context: BrowserContext) => {
  await context.addInitScript(shiftDate, ahead);
};

const today = dayjs().startOf('day');
/**
 * Next Monday, or Thursday if today is Sunday. All trainers work on this morning, and the calendar shows the day without
 * scrolling.
 */
export const workday = today.day(today.day() ? 8 : 4);
