import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

/** A view that vanishes and comes back every second, as the lamp of a running microphone does. */
export const Blinking = ({ style, ...rest }: ViewProps) => {
  const [glow] = useState(() => new Animated.Value(1));
  useEffect(() => {
    if (isMotionReduced()) return;
    const fade = (toValue: number) =>
      Animated.timing(glow, {
        toValue,
        duration: 500,
        easing: Easing.inOut(Easing.quad),
        isInteraction: false,
        useNativeDriver: true,
      });
    const blinking = Animated.loop(Animated.sequence([fade(0), fade(1)]));
    blinking.start();
    return () => blinking.stop();
  }, [glow]);
  return <Animated.View {...rest} style={[style, { opacity: glow }]} />;
};
