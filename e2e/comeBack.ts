import type { Page } from 'playwright-core';
import { rest } from './journey';

const DAY = 24 * 60 * 60_000;

/** Puts the app into the background, or back to the front. */
export const turn = (page: Page, ...ways: ('hidden' | 'visible')[]) =>
  page.evaluate((values) => {
    for (const value of values) {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  }, ways);

/** The app has been away, and is in front again. */
export const comeBack = (page: Page) => turn(page, 'hidden', 'visible');

/** The phone lies in a pocket, with the app as it was left. Its page needs a clock of its own. */
export const sleep = async (page: Page, days: number) => {
  await turn(page, 'hidden');
  // Until the app has noted when it went.
  await rest(page, 200);
  await page.clock.fastForward(days * DAY);
  await turn(page, 'visible');
};
