import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { addMenuImages } from '@/feature/addMenu/images';
import { isMotionReduced } from '@/platform/motion/motion';

const BEATS = 30;

/** A heart that beats for a while. */
export const HeartAnimation = () => {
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
  return <Animated.Image source={addMenuImages.heart} style={[style, { transform: [{ scale }] }]} />;
};

const style = { width: 20, height: 20, tintColor: colorTable.colors.red };
