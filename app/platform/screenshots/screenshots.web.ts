import { sandbox } from '@/platform/sandbox/sandbox';
import type { Screenshots } from './types';

const listeners = new Set<() => void>();

declare global {
  /** Stands in for the phone's own keys: tells whether a picture came out. Nobody keeps a browser from taking one. */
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
