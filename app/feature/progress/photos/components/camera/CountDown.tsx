import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

type Props = {
  /** In whole seconds. */
  duration: number;
  onFinish: () => void;
};

/** Counts down to 1 with large numbers that grow and fade. */
export const CountDown = ({ duration, onFinish }: Props) => {
  const [count, setCount] = useState(duration);
  const [value] = useState(() => new Animated.Value(0));
  const next = useEffectEvent(() => {
    if (count > 1) setCount(count - 1);
    else onFinish();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: starts again for each number
  useEffect(() => {
    value.setValue(0);
    // This animation also measures the seconds, so it must run even if the user has chosen reduced motion.
    const run = Animated.timing(value, {
      toValue: 1,
      duration: 1000,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    });
    run.start(({ finished }) => finished && next());
    return () => run.stop();
  }, [count, value]);

  const scale = value.interpolate({ inputRange: [0, 0.3, 1], outputRange: [0.01, 1, 1.7] });
  const opacity = value.interpolate({ inputRange: [0, 0.3, 0.7, 1], outputRange: [0, 1, 1, 0] });
  return (
    <View pointerEvents="none" style={styles.stage}>
      <AnimatedLabel style={[styles.number, { opacity, transform: [{ scale }] }]}>{count}</AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  stage: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 86, fontWeight: 'bold', color: colorTable.colors.white },
});
