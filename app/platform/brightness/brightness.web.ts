import { sandbox } from '@/platform/sandbox/sandbox';
import { untilLast } from '@/platform/untilLast/untilLast';
import type { Brightness } from './types';

declare global {
  /** From 0 to 1. A page has no say in it, so in the sandbox this stands in for the phone's screen. */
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
