import type { Page } from 'playwright-core';
import { type Journey, kill, untilHome, untilStored } from './journey';

/**
 * A cellar, into which a phone can be taken and out of which it comes again. Down there nothing reaches the server, and the phone
 * knows it, whenever the app starts.
 */
export const prepareCellar = async ({ context, sandbox: { faults, url } }: Journey) => {
  await context.addInitScript(() => {
    Object.defineProperty(navigator, 'onLine', { get: () => !document.cookie.includes('cellar') });
  });
  return async (page: Page, isBelow: boolean) => {
    faults.down = isBelow;
    if (isBelow) await context.addCookies([{ name: 'cellar', value: '1', url }]);
    else await context.clearCookies();
    await page.evaluate((name) => dispatchEvent(new Event(name)), isBelow ? 'offline' : 'online');
  };
};

/** The phone has ended the app, and starts it down there. Gives its page, and the way up. */
export const startBelow = async (it: Journey) => {
  const goTo = await prepareCellar(it);
  await untilStored(it.page);
  await goTo(it.page, true);
  const page = await kill(it.page, it.context);
  await page.goto(it.sandbox.url);
  await untilHome(page);
  return { page, goUp: () => goTo(page, false) };
};
