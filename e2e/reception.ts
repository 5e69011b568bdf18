import type { Page } from 'playwright-core';
import { type Journey, kill, untilHome, untilStored } from './journey';

/**
 * Returns a function that takes the phone offline and online again. Offline, no request reaches the server, and the app knows
 * this also when it starts.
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

/** Kills the app and starts it offline. Returns its page, and a function that goes online again. */
export const startBelow = async (it: Journey) => {
  const goTo = await prepareCellar(it);
  await untilStored(it.page);
  await goTo(it.page, true);
  const page = await kill(it.page, it.context);
  await page.goto(it.sandbox.url);
  await untilHome(page);
  return { page, goUp: () => goTo(page, false) };
};
