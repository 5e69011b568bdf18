import { type Touch, vibrate } from '@/platform/haptics/haptics';
import { WKHapticType } from '@/platform/watch/types';
import { WatchBridge } from '@/platform/watch/watch';

/** Vibrates. If the watch gives the haptic feedback during a workout, the phone only vibrates when `isForced`. */
const touch =
  (kind: Touch) =>
  async (isForced = false) => {
    const isWatchTapping = !isForced && (await WatchBridge.isCompanionMode().catch(() => true));
    if (!isWatchTapping) vibrate(kind);
  };

/** Haptic feedback during a workout. */
export const haptic = {
  longBuzzz: touch('long'),
  shortTap: touch('short'),
  doubleTap: touch('double'),
  sendHapticToWatch: (value: unknown) => WatchBridge.sendHaptic(value, WKHapticType.click),
};

/** Vibrates when a long press takes effect. */
export const longPressFeedback = () => vibrate('longPress');
