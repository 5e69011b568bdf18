import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/** Uses a CSS animation, because React would have to render every frame of an `Animated` one. */
export const Beating = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[style, styles.still, !isMotionReduced() && styles.beating]} />
);

const styles = StyleSheet.create({
  still: { transform: [{ scale: 0.8 }] },
  beating: {
    animationDuration: '0.75s',
    animationIterationCount: 30,
    animationKeyframes: {
      '0%': { transform: 'scale(0.8)' },
      '67%': { transform: 'scale(1.1)' },
      '100%': { transform: 'scale(0.8)' },
    },
    animationTimingFunction: 'ease-in-out',
  } as object as ViewStyle,
});
