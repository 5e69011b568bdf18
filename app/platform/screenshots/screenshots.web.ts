import { sandbox } from '@/platform/sandbox/sandbox';
import type { Screenshots } from './types';

const listeners = new Set<() => void>();

declare global {
  /**
   * Simulates the phone's keys for a screenshot. Returns false if the screenshot was blocked. In a real browser, nothing can
   * block one.
   */
  var quillmoorTakeScreenshot: (() => boolean) | undefined;
}
if (sandbox) {
  globalThis.quillmoorTakeScreenshot = () => {
    for (const report of listeners) report();
    return !listeners.size;
  };
}

export const screenshots: Screenshots = {
  block: (onTaken) => {
    const report = () => onTaken();
    listeners.add(report);
    return () => void listeners.delete(report);
  },
};
