import type { Page } from 'playwright-core';
import { rest } from './journey';

const DAY = 24 * 60 * 60_000;

/** Moves the app to the background or to the foreground. */
export const turn = (page: Page, ...ways: ('hidden' | 'visible')[]) =>
  page.evaluate((values) => {
    for (const value of values) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  }, ways);

/** Moves the app to the background and back to the foreground. */
export const comeBack = (page: Page) => turn(page, 'hidden', 'visible');

/** Keeps the app in the background for some days. The page needs a simulated clock. */
export const sleep = async (page: Page, days: number) => {
  await turn(page, 'hidden');
  // Wait until the app has stored the time at which it left the foreground.
  await rest(page, 200);
  await page.clock.fastForward(days * DAY);
  await turn(page, 'visible');
};
