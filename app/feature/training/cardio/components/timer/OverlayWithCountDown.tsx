import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { SoundModule } from '@/common/feedback/soundModule';
import { colorTable } from '@/common/theme/colorTable';
import { VOICE_FILES } from '@/common/workouts/voiceFiles';
import { announce } from '@/platform/screenReader/announce';
import { openSound } from '@/platform/sound/sound';
import { OverlayWrap } from '@/ui/dialogs/overlay/OverlayWrap';
import { animate } from '@/ui/kit/motion/animate';
import { useGetAdaptiveStyles } from '@/ui/screen/screenSize';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

type Props = {
  /** The voice that announces the start. */
  sex?: 'female' | 'male';
  /** Called after the countdown. */
  handleCloseOverlay: () => void;
};

const FROM = 3;
const STEP = 1000;
const ignore = () => undefined;

const sayWillStart = (sex: 'female' | 'male') => {
  if (!SoundModule.getVolume()) return;
  const sound = openSound(VOICE_FILES[sex].willStart);
  SoundModule.play(sound)
    .catch(ignore)
    .then(() => sound.release());
};

const CountDown = ({ sex = 'female', handleCloseOverlay }: Props) => {
  const [left, setLeft] = useState(FROM);
  const [growth] = useState(() => new Animated.Value(0));
  const numberStyle = useGetAdaptiveStyles(styles, 'number');
  const close = useEffectEvent(handleCloseOverlay);

  const say = useEffectEvent(() => sayWillStart(sex));
  useEffect(() => say(), []);
  useEffect(() => announce(String(left)), [left]);
  useEffect(() => {
    const next = setTimeout(() => (left > 1 ? setLeft(left - 1) : close()), STEP);
    growth.setValue(0);
    const easing = Easing.out(Easing.cubic);
    const grow = animate(growth, { toValue: 1, duration: STEP, easing, useNativeDriver: true });
    grow.start();
    return () => {
      clearTimeout(next);
      grow.stop();
    };
  }, [left, growth]);

  const scale = growth.interpolate({ inputRange: [0, 1], outputRange: [0.01, 1] });
  return (
    <View style={styles.content}>
      <AnimatedLabel
        accessibilityLiveRegion="assertive"
        allowFontScaling={false}
        style={[numberStyle, { opacity: growth, transform: [{ scale }] }]}
      >
        {left}
      </AnimatedLabel>
    </View>
  );
};

/** Counts down before the stopwatch starts, so that the user has time to put the phone away. */
export const OverlayWithCountDown = OverlayWrap(CountDown);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  number: { fontSize: 286, lineHeight: 340, fontWeight: '700', color: colorTable.colors.white },
  numberLG: { fontSize: 500, lineHeight: 590, fontWeight: '700', color: colorTable.colors.white },
});
