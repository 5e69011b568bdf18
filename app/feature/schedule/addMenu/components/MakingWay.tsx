import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';
import { useIsScrolling } from '@/ui/screen/scrolling';

/** Out over the edge of the screen. */
const AWAY = 88;

/** Around a button that floats over a screen's corner. While the content is scrolled, it doesn't cover what is looked for. */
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
