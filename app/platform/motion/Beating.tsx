import { useEffect, useState } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';
import { isMotionReduced } from '@/platform/motion/motion';

const BEATS = 30;

/** A view that grows and shrinks like a beating heart, for a while. */
export const Beating = ({ style, ...rest }: ViewProps) => {
  const [scale] = useState(() => new Animated.Value(0.8));
  useEffect(() => {
    if (isMotionReduced()) return;
    const beat = (toValue: number, duration: number) =>
      Animated.timing(scale, {
        toValue,
        duration,
        easing: Easing.inOut(Easing.ease),
        isInteraction: false,
        useNativeDriver: true,
      });
    const beating = Animated.loop(Animated.sequence([beat(1.1, 500), beat(0.8, 250)]), { iterations: BEATS });
    beating.start();
    return () => beating.stop();
  }, [scale]);
  return <Animated.View {...rest} style={[style, { transform: [{ scale }] }]} />;
};
