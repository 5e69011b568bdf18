import { type Touch, vibrate } from '@/platform/haptics/haptics';
import { WKHapticType } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

/** The phone stays still while the watch taps in its place, unless the touch is forced. */
const touch =
  (kind: Touch) =>
  async (isForced = false) => {
    const isWatchTapping = !isForced && (await WatchBridge.isCompanionMode().catch(() => true));
    if (!isWatchTapping) vibrate(kind);
  };

/** What the user feels during a workout. */
export const haptic = {
  longBuzzz: touch('long'),
  shortTap: touch('short'),
  doubleTap: touch('double'),
  sendHapticToWatch: (value: unknown) => WatchBridge.sendHaptic(value, WKHapticType.click),
};

/** Says that a long press has done something. */
export const longPressFeedback = () => vibrate('longPress');
