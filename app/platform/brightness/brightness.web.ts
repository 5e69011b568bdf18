import { sandbox } from '@/platform/sandbox/sandbox';
import { untilLast } from '@/platform/untilLast/untilLast';
import type { Brightness } from './types';

declare global {
  /** The simulated screen brightness in the sandbox, from 0 to 1. A page can't change the real one. */
  var quillmoorBrightness: number | undefined;
}
const BEFORE = 0.5;
const set = async (level: number) => {
  if (sandbox) globalThis.quillmoorBrightness = level;
};

export const brightness: Brightness = {
  raise: untilLast(
    () => set(1),
    () => set(BEFORE),
  ),
};
