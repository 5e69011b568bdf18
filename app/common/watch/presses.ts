import { isControlEvent } from '@/common/watch/controlEvents';
import { createChannel } from '@/core/channel/createChannel';
import type { WatchMessageType } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

/** Milliseconds. The watch doesn't say which workout it means, and after that it may be another one. */
const FRESH = 60_000;

const presses = createChannel<{ type: WatchMessageType; at: number }>();

/** Hears the watch's buttons from now on. Returns the function that ends it. */
export const hearPresses = () => {
  const subscription = WatchBridge.addListener('watchEvent', ({ type }) => {
    if (isControlEvent({ type })) presses.tell({ type, at: Date.now() });
  });
  return () => subscription.remove();
};

let isFirst = true;

/**
 * Calls back for each press. The first workout since the app's start may have been brought back, and then the presses of the
 * last minute were for it. Those before a later one were for its predecessor.
 */
export const followPresses = (press: (type: WatchMessageType) => void) => {
  const since = Date.now() - (isFirst ? FRESH : 0);
  isFirst = false;
  return presses.listen(({ type, at }) => {
    if (at >= since) press(type);
  });
};
