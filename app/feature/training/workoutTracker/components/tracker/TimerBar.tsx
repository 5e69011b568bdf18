import { type ReactNode, use, useEffect, useState } from 'react';
import { Animated, PanResponder, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { formatClockTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import { animate } from '@/ui/kit/motion/animate';
import { NumericLabel } from '@/ui/text/NumericLabel';
import { TimerContext } from '@/ui/timer/TimerContext';
import { TimerState } from '@/ui/timer/types';

const HEIGHT = 56;
/** The minimum distance of a swipe that closes the bar, in points. */
const SWIPE = 20;

const Time = () => {
  const seconds = useSelectContextValue(TimerContext, ({ state }) => Math.round(state.elapsedTime / 1000));
  return (
    <NumericLabel accessibilityRole="timer" allowFontScaling={false} style={styles.time}>
      {formatClockTime(seconds)}
    </NumericLabel>
  );
};

type Props = {
  onSwipeAway: () => void;
  /** The header. It moves down while the timer is visible. */
  children: ReactNode;
};

/** The top of the tracker: the header and, while the timer is running, the timer above the header. */
export const TimerBar = ({ onSwipeAway, children }: Props) => {
  const { top } = useSafeAreaInsets();
  const { getValue } = use(TimerContext);
  const isOn = useSelectContextValue(TimerContext, ({ state }) => state.state !== TimerState.STOPPED);
  const [height] = useState(() => new Animated.Value(isOn ? HEIGHT : 0));
  useEffect(() => {
    animate(height, { toValue: isOn ? HEIGHT : 0, duration: 250, useNativeDriver: false }).start();
  }, [height, isOn]);

  const watchFinger = (dx: number, dy: number) => {
    const isSwipe = dy < -SWIPE && Math.abs(dy) > Math.abs(dx);
    if (isSwipe && getValue().state.state !== TimerState.STOPPED) onSwipeAway();
    return false;
  };
  // Only watches the gesture and never captures the touch, so that the buttons still work.
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) => watchFinger(dx, dy),
  });
  return (
    <View {...panHandlers}>
      <Animated.View style={{ height }} />
      {children}
      {isOn && (
        <Animated.View style={[styles.bar, { height: Animated.add(height, top), paddingTop: top }]}>
          <StatusBar barStyle="light-content" />
          <Time />
        </Animated.View>
      )}
    </View>
  );
};

const { white, workoutTimerBackground } = colorTable.colors;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: workoutTimerBackground,
  },
  time: { fontSize: 32, lineHeight: 40, color: white },
});
