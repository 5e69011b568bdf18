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

/** Calls back for each press, also for one that came while the workout was still being brought back. */
export const followPresses = (press: (type: WatchMessageType) => void) =>
  presses.listen(({ type, at }) => {
    if (Date.now() - at < FRESH) press(type);
  });
