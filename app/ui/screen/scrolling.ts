import { useSyncExternalStore } from 'react';

/** Scrolling has ended if the content hasn't moved for this time, in milliseconds. */
const STILL = 300;
/**
 * The minimum duration of scrolling, in milliseconds. A shorter movement isn't caused by the user: a list also moves when it
 * jumps to its first position after opening.
 */
const JUMP = 150;

const listeners = new Set<() => void>();
let isScrolling = false;
let since: number | undefined;
let rest: ReturnType<typeof setTimeout> | undefined;

const change = (value: boolean) => {
  if (isScrolling === value) return;
  isScrolling = value;
  for (const listener of listeners) listener();
};

/** Call this for each scroll event of a screen's content. */
export const noteScroll = () => {
  since ??= Date.now();
  if (Date.now() - since > JUMP) change(true);
  clearTimeout(rest);
  rest = setTimeout(() => {
    since = undefined;
    change(false);
  }, STILL);
};

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** True while the user scrolls a screen. Floating components hide meanwhile. */
export const useIsScrolling = () => useSyncExternalStore(subscribe, () => isScrolling);
