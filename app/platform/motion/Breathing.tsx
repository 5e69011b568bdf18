import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/** A view that fades a little and comes back, for as long as it is there. */
export const Breathing = ({ style, ...rest }: ViewProps) => {
  const [glow] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (isMotionReduced()) return;
    const fade = (toValue: number) =>
      Animated.timing(glow, {
        toValue,
        duration: 700,
        easing: Easing.inOut(Easing.quad),
        isInteraction: false,
        useNativeDriver: true,
      });
    const breathing = Animated.loop(Animated.sequence([fade(0.5), fade(1)]));
    breathing.start();
    return () => breathing.stop();
  }, [glow]);
  return <Animated.View {...rest} style={[style, { opacity: glow }]} />;
};
