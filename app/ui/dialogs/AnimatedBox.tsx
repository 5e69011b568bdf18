import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Dimensions, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { animate } from '@/ui/kit/motion/animate';

/** Makes the moving part of a style from a value that is 0 while hidden and 1 when shown. */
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
  /** Only for what moves and fades: it is animated outside the app's own thread. */
  styleBuilder: AnimatedStyleBuilder;
  style?: StyleProp<ViewStyle>;
  /** Milliseconds. */
  duration?: number;
  /** Told the new visibility once the content is fully there or gone. */
  callback?: (visible: boolean) => void;
  children?: ReactNode;
};

/** Brings its content in and out, and holds nothing while it is hidden. */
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
      {/* What slides away bares the screen below, which a second tap isn't meant for. */}
      {!visible && styleBuilder === slideUp && <View style={StyleSheet.absoluteFill} />}
      <Animated.View pointerEvents={visible ? 'auto' : 'none'} style={[style, styleBuilder(value)]}>
        {children}
      </Animated.View>
    </>
  );
};
