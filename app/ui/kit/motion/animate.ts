import { Animated } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/**
 * What every `Animated` value of the app is moved by. For who has asked the system for less motion it is at its end at once.
 * Reanimated sees to that itself.
 */
export const animate = (value: Animated.Value, { duration, ...rest }: Animated.TimingAnimationConfig) =>
  Animated.timing(value, { ...rest, duration: isMotionReduced() ? 0 : duration });

/** The same with a spring. */
export const spring = (value: Animated.Value, config: Animated.SpringAnimationConfig & { toValue: number }) =>
  isMotionReduced() ? animate(value, config) : Animated.spring(value, config);
