import type { StyleProp, TextStyle } from 'react-native';
import { Breathing } from '@/platform/motion/Breathing';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Says that something goes on. */
export const AnimatedEllipsis = ({ style }: { style?: StyleProp<TextStyle> }) => (
  <Breathing aria-hidden fades="wholly">
    <AnimatedLabel style={style}>...</AnimatedLabel>
  </Breathing>
);
