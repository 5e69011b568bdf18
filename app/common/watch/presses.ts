import { isControlEvent } from '@/common/watch/controlEvents';
import { createChannel } from '@/core/channel/createChannel';
import type { WatchMessageType } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

/**
 * In milliseconds. Presses on the watch that are older than this are ignored: the watch doesn't say which workout a
 * press belongs to, and an old press may belong to another workout.
 */
const FRESH = 60_000;

const presses = createChannel<{ type: WatchMessageType; at: number }>();

/** Starts listening to the watch's buttons. Returns a function that stops it. */
export const hearPresses = () => {
  const subscription = WatchBridge.addListener('watchEvent', ({ type }) => {
    if (isControlEvent({ type })) presses.send({ type, at: Date.now() });
  });
  return () => subscription.remove();
};

let isFirst = true;

/**
 * Calls `press` for each press on a button of the watch. The first workout after the start of the app also gets the
 * presses of the last minute, because it may have been running before a restart. Later workouts don't get earlier
 * presses, because those belong to the previous workout.
 */
export const followPresses = (press: (type: WatchMessageType) => void) => {
  const since = Date.now() - (isFirst ? FRESH : 0);
  isFirst = false;
  return presses.listen(({ type, at }) => {
    if (at >= since) press(type);
  });
};
