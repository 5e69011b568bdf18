import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/**
 * Left to the browser. `Animated` would have React draw every frame, and a screen whose code has just come would never get
 * its turn.
 */
export const Breathing = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[style, !isMotionReduced() && styles.breathing]} />
);

const styles = StyleSheet.create({
  breathing: {
    animationDuration: '1.4s',
    animationIterationCount: 'infinite',
    animationKeyframes: { '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } },
    animationTimingFunction: 'ease-in-out',
  } as object as ViewStyle,
});
