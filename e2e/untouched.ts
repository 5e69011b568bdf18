import type { Page } from 'playwright-core';

/** Has the page note what keeps its screen on. Before it opens. */
export const watchScreen = (page: Page) =>
  page.addInitScript(() => {
    const kept = new Set<object>();
    const request = async () => {
      const lock = { release: async () => void kept.delete(lock) };
      kept.add(lock);
      return lock;
    };
    Object.defineProperty(navigator, 'wakeLock', { value: { request } });
    Object.assign(globalThis, { keptAwakeBy: kept });
  });

/** Nobody touches the phone for some minutes. It locks itself, unless the app keeps it awake. Tells whether it has. */
export const leaveUntouched = (page: Page) =>
  page.evaluate(() => {
    if ((globalThis as unknown as { keptAwakeBy: Set<object> }).keptAwakeBy.size) return false;
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
    return true;
  });
