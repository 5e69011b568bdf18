/*
 * Renders a plain view whose opacity a CSS animation takes from 1 to 0 and back every second,
 * unless motion is reduced: then the view keeps the opacity of its own style.
 */
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/** Left to the browser, for the reason that `Breathing` is. */
export const Blinking = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[style, !isMotionReduced() && styles.blinking]} />
);

const styles = StyleSheet.create({
  blinking: {
    animationDuration: '1s',
    animationIterationCount: 'infinite',
    animationKeyframes: { '0%': { opacity: 1 }, '50%': { opacity: 0 }, '100%': { opacity: 1 } },
    animationTimingFunction: 'ease-in-out',
  } as object as ViewStyle,
});
