import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { fadings } from '@/platform/motion/fadings';
import { isMotionReduced } from '@/platform/motion/motion';

type Props = ViewProps & {
  fades?: keyof typeof fadings;
  /** Milliseconds before the animation begins. */
  delay?: number;
};

/**
 * Uses a CSS animation. With `Animated`, React would be busy with rendering every frame, and could never render a screen whose
 * code has just loaded.
 */
export const Breathing = ({ fades = 'partly', delay = 0, style, ...rest }: Props) => (
  <View {...rest} style={[style, !isMotionReduced() && [styles[fades], delay > 0 && after(delay)]]} />
);

const after = (delay: number) => ({ animationDelay: `${delay}ms` }) as object as ViewStyle;

const breathing = ({ least, time }: (typeof fadings)['partly']) =>
  ({
    animationDuration: `${time}ms`,
    animationIterationCount: 'infinite',
    animationKeyframes: { '0%': { opacity: 1 }, '50%': { opacity: least }, '100%': { opacity: 1 } },
    animationTimingFunction: 'ease-in-out',
  }) as object as ViewStyle;

const styles = StyleSheet.create({
  partly: breathing(fadings.partly),
  wholly: breathing(fadings.wholly),
  slowly: breathing(fadings.slowly),
});
