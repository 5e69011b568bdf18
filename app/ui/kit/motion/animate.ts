import { Animated } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/**
 * Creates the animation of an `Animated` value. Use it for all of them: if the user has turned on reduced motion, the value
 * changes at once. Reanimated handles this setting itself.
 */
export const animate = (value: Animated.Value, { duration, ...rest }: Animated.TimingAnimationConfig) =>
  Animated.timing(value, { ...rest, duration: isMotionReduced() ? 0 : duration });

/** Creates a spring animation of an `Animated` value. With reduced motion, the value changes at once. */
export const spring = (value: Animated.Value, config: Animated.SpringAnimationConfig & { toValue: number }) =>
  isMotionReduced() ? animate(value, config) : Animated.spring(value, config);
