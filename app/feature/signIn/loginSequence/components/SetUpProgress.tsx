import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { animate } from '@/ui/kit/motion/animate';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const WIDTH = 240;

/** The progress bar of the setup, from 0 to 1. */
export const SetUpProgress = ({ progress }: { progress: number }) => {
  const { progressBar, texts } = useTheme();
  const [filled] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const duration = progress === 1 ? 250 : 1200;
    const filling = animate(filled, {
      toValue: progress,
      duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    });
    filling.start();
    return () => filling.stop();
  }, [filled, progress]);
  const translateX = filled.interpolate({ inputRange: [0, 1], outputRange: [-WIDTH, 0] });
  return (
    <View style={styles.area}>
      <View
        accessibilityRole="progressbar"
        accessibilityValue={{ min: 0, max: 100, now: progress * 100 }}
        style={[styles.track, { backgroundColor: progressBar.backgroundColor }]}
      >
        <Animated.View style={[styles.bar, { backgroundColor: progressBar.barColor, transform: [{ translateX }] }]} />
      </View>
      <AnimatedLabel style={[styles.text, { color: texts.p.color }]}>{strings.onboarding.settingUp}</AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center', height: 108 },
  track: { width: WIDTH, height: 6, borderRadius: 3, overflow: 'hidden' },
  bar: { width: WIDTH, height: 6, borderRadius: 3 },
  text: { marginTop: 14, fontSize: 14 },
});
