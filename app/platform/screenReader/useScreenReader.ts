import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let isRunning = false;
let isWatched = false;
const listeners = new Set<() => void>();

const update = (next: boolean) => {
  if (next === isRunning) return;
  isRunning = next;
  for (const listener of listeners) listener();
};

/** Asks the system only once, because every row of a list may use the hook. */
const watch = () => {
  if (isWatched) return;
  isWatched = true;
  AccessibilityInfo.addEventListener('screenReaderChanged', update);
  AccessibilityInfo.isScreenReaderEnabled().then(update, () => undefined);
};

const subscribe = (listener: () => void) => {
  watch();
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

/** True while a screen reader is running on the phone. Always false in browsers, which don't report it. */
export const useScreenReader = () => useSyncExternalStore(subscribe, () => isRunning);
