import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Breathing } from '@/platform/motion/Breathing';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The delay before each dot starts to fade, in milliseconds. */
const DELAYS = [0, 300, 600];

/** Three animated dots that show that something is in progress. */
export const AnimatedEllipsis = ({ style }: { style?: StyleProp<TextStyle> }) => (
  <View aria-hidden style={styles.dots}>
    {DELAYS.map((delay) => (
      <Breathing delay={delay} fades="slowly" key={delay}>
        <AnimatedLabel style={style}>.</AnimatedLabel>
      </Breathing>
    ))}
  </View>
);

const styles = StyleSheet.create({ dots: { flexDirection: 'row' } });
