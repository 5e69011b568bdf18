import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';
import { useIsScrolling } from '@/ui/screen/scrolling';

/** How far the button moves, in points, until it is outside the screen. */
const AWAY = 88;

/** Moves a floating button out of the screen while the user scrolls, so that it doesn't cover the content. */
export const MakingWay = ({ children }: { children: ReactNode }) => {
  const isAway = useIsScrolling();
  const [away] = useState(() => new Animated.Value(0));
  useEffect(() => {
    animate(away, { toValue: isAway ? 1 : 0, duration: 200, useNativeDriver: true }).start();
  }, [away, isAway]);
  const translateX = away.interpolate({ inputRange: [0, 1], outputRange: [0, AWAY] });
  return (
    <Animated.View pointerEvents={isAway ? 'none' : 'box-none'} style={{ transform: [{ translateX }] }}>
      {children}
    </Animated.View>
  );
};
