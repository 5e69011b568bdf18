/*
 * Makes content follow a two-finger gesture. A pinch and a pan run at the same time and write to
 * three shared values, from which the animated style builds the transform. When a gesture ends,
 * its values run back to their start.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

type Props = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** Lets the user enlarge and move the content with two fingers. The content goes back when the fingers are lifted. */
export const PinchableBox = ({ style, children }: Props) => {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);

  // A pinch inwards gives a scale below 1, which is raised to 1: 0.6 becomes 1, but 1.8 stays.
  const pinch = Gesture.Pinch()
    .onUpdate((event) => scale.set(Math.max(1, event.scale)))
    .onFinalize(() => scale.set(withTiming(1)));
  const move = Gesture.Pan()
    .minPointers(2)
    .onUpdate(({ translationX, translationY }) => {
      x.set(translationX);
      y.set(translationY);
    })
    .onFinalize(() => {
      x.set(withTiming(0));
      y.set(withTiming(0));
    });
  // The translation stands before the scale, so the content moves as far as the fingers. In the
  // other order, a move of 10 at scale 2 would be 20.
  const contentStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, move)}>
      <Animated.View style={[style, contentStyle]}>{children}</Animated.View>
    </GestureDetector>
  );
};
