import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { announce } from '@/platform/screenReader/announce';
import { OverlayWrap } from '@/ui/dialogs/overlay/OverlayWrap';
import { animate } from '@/ui/kit/motion/animate';
import { useGetAdaptiveStyles } from '@/ui/screen/screenSize';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

type Props = {
  startText: string;
  /** The name of the first exercise. */
  exerciseName?: string;
  /** In seconds. */
  duration: number;
  handleCloseOverlay: () => void;
};

const CountDown = ({ startText, exerciseName, duration, handleCloseOverlay }: Props) => {
  const [left, setLeft] = useState(duration);
  const [step] = useState(() => new Animated.Value(0));
  const numberStyle = useGetAdaptiveStyles(styles, 'number');
  const close = useEffectEvent(handleCloseOverlay);
  useEffect(() => announce(String(left)), [left]);
  useEffect(() => {
    const next = setTimeout(() => (left > 1 ? setLeft(left - 1) : close()), 1000);
    return () => clearTimeout(next);
  }, [left]);
  useEffect(() => {
    step.setValue(0);
    const grow = animate(step, {
      toValue: left && 1,
      duration: 600,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    });
    grow.start();
    return () => grow.stop();
  }, [left, step]);
  return (
    <View style={styles.content}>
      <AnimatedLabel allowFontScaling={false} style={styles.text}>
        {startText}
      </AnimatedLabel>
      <AnimatedLabel
        accessibilityLiveRegion="assertive"
        allowFontScaling={false}
        style={[numberStyle, { opacity: step, transform: [{ scale: step }] }]}
      >
        {left}
      </AnimatedLabel>
      <AnimatedLabel allowFontScaling={false} numberOfLines={2} style={styles.name}>
        {exerciseName}
      </AnimatedLabel>
    </View>
  );
};

/** Counts down before the interval workout starts, so that the user has time to put the phone down. */
export const WelcomeOverlayCountDown = OverlayWrap(CountDown);

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 16 },
  text: { fontSize: 28, fontWeight: '700', letterSpacing: 2, color: white },
  number: { fontSize: 240, lineHeight: 290, fontWeight: '700', fontVariant: ['tabular-nums'], color: white },
  numberLG: { fontSize: 420, lineHeight: 500, fontWeight: '700', fontVariant: ['tabular-nums'], color: white },
  name: { minHeight: 56, fontSize: 20, lineHeight: 28, textAlign: 'center', color: white },
});
