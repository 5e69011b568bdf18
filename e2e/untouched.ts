import type { Page } from 'playwright-core';
import { turn } from './comeBack';

/** Records which wake locks the page holds. Call it before the page opens. */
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

/**
 * Simulates some minutes without a touch, after which the phone locks unless the app keeps the screen on. Returns whether it
 * does.
 */
export const leaveUntouched = async (page: Page) => {
  const isKept = await page.evaluate(
    () => (globalThis as unknown as { keptAwakeBy: Set<object> }).keptAwakeBy.size > 0,
  );
  if (!isKept) await turn(page, 'hidden');
  return !isKept;
};
