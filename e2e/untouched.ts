import type { Page } from 'playwright-core';
import { turn } from './comeBack';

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
export const leaveUntouched = async (page: Page) => {
  const isKept = await page.evaluate(
    () => (globalThis as unknown as { keptAwakeBy: Set<object> }).keptAwakeBy.size > 0,
  );
  if (!isKept) await turn(page, 'hidden');
  return !isKept;
};
