import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { animate } from '@/ui/kit/motion/animate';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { total: number; text?: string; onEndAnimation?: () => void };

/** A text with a number that counts up to `total`, then grows for a moment. */
export const AnimatedText = ({ total, text = '', onEndAnimation }: Props) => {
  const [count, setCount] = useState(0);
  const [phase] = useState(() => new Animated.Value(0));

  const countUp = useEffectEvent(() => {
    const counter = new Animated.Value(0);
    counter.addListener(({ value }) => setCount(Math.floor(value)));
    const animation = Animated.sequence([
      Animated.parallel([
        animate(counter, { toValue: total, duration: Math.min(total * 100, 1500), useNativeDriver: false }),
        animate(phase, { toValue: 1, duration: 300, useNativeDriver: true }),
      ]),
      animate(phase, { toValue: 2, duration: 1000, useNativeDriver: true }),
    ]);
    animation.start(({ finished }) => finished && onEndAnimation?.());
    return () => {
      animation.stop();
      counter.removeAllListeners();
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: starts again only for another total
  useEffect(() => countUp(), [total]);

  const scale = phase.interpolate({ inputRange: [0, 1, 1.2, 1.5, 1.7, 2], outputRange: [0.001, 1, 1, 1.2, 1.2, 1] });
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <AnimatedLabel style={styles.text}>{`${count} ${text}`}</AnimatedLabel>
    </Animated.View>
  );
};

const styles = StyleSheet.create({ text: { fontSize: 19, textAlign: 'center', color: colorTable.colors.gray } });
