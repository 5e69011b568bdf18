import { useSyncExternalStore } from 'react';

/** Milliseconds without a move after which what was scrolled stands still. */
const STILL = 300;
/** A list that jumps to its place when it opens takes less. */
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

/** Called at each move of a screen's content. */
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

/** Does somebody scroll a screen's content? What floats over it makes way meanwhile. */
export const useIsScrolling = () => useSyncExternalStore(subscribe, () => isScrolling);
