import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Dimensions, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';

/** Returns the animated styles for a value that is 0 while hidden and 1 while visible. */
export type AnimatedStyleBuilder = (value: Animated.Value) => Animated.WithAnimatedObject<ViewStyle>;

export const slideUp: AnimatedStyleBuilder = (value) => {
  const { height } = Dimensions.get('window');
  return { transform: [{ translateY: value.interpolate({ inputRange: [0, 1], outputRange: [height, 0] }) }] };
};
export const fade: AnimatedStyleBuilder = (value) => ({ opacity: value });
export const scale: AnimatedStyleBuilder = (value) => ({ transform: [{ scale: value }] });
export const zoom: AnimatedStyleBuilder = (value) => ({
  opacity: value,
  transform: [{ scale: value.interpolate({ inputRange: [0, 1], outputRange: [0.8, 1] }) }],
});

type Props = {
  visible: boolean;
  /** Must return only transforms and opacity, because the animation runs on the native thread. */
  styleBuilder: AnimatedStyleBuilder;
  style?: StyleProp<ViewStyle>;
  /** In milliseconds. */
  duration?: number;
  /** Called with the new visibility when the animation has finished. */
  callback?: (visible: boolean) => void;
  children?: ReactNode;
};

/** Animates its content in and out. Renders nothing while it is hidden. */
export const AnimatedBox = ({ visible, styleBuilder, style, duration = 300, callback, children }: Props) => {
  const [value] = useState(() => new Animated.Value(0));
  const [isDrawn, setDrawn] = useState(visible);
  if (visible && !isDrawn) setDrawn(true);

  const move = useEffectEvent(() => {
    const easing = visible ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
    const animation = animate(value, { toValue: Number(visible), duration, easing, useNativeDriver: true });
    animation.start(({ finished }) => {
      if (!finished) return;
      setDrawn(visible);
      callback?.(visible);
    });
    return animation;
  });
  useEffect(() => {
    if (!visible && !isDrawn) return;
    const animation = move();
    return () => animation.stop();
  }, [visible, isDrawn]);

  if (!isDrawn) return null;
  return (
    <>
      {/* Blocks touches while the content slides out. Otherwise a second tap would press a button on the screen behind it. */}
      {!visible && styleBuilder === slideUp && <View style={StyleSheet.absoluteFill} />}
      <Animated.View pointerEvents={visible ? 'auto' : 'none'} style={[style, styleBuilder(value)]}>
        {children}
      </Animated.View>
    </>
  );
};
