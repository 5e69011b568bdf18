/*
 * Maps names of touches to vibrations. `vibrate` looks up the function by name and starts it
 * without waiting. It swallows a rejection, so callers need no error handling.
 */
import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  performAndroidHapticsAsync,
} from 'expo-haptics';
import { system } from '@/platform/system/system';

const touches = {
  long: () => notificationAsync(NotificationFeedbackType.Error),
  double: () => notificationAsync(NotificationFeedbackType.Success),
  short: () => impactAsync(ImpactFeedbackStyle.Heavy),
  /** The phone's own feedback for a long press. */
  longPress: () =>
    system.isAndroid ? performAndroidHapticsAsync(AndroidHaptics.Long_Press) : impactAsync(ImpactFeedbackStyle.Medium),
};
/**
 * Derived from the keys, so a new entry above is accepted by `vibrate` at once.
 */
export type Touch = keyof typeof touches;

/** Vibrates, if the phone can. */
export const vibrate = (touch: Touch) => void touches[touch]().catch(() => undefined);
