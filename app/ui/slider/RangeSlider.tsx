import { type ReactNode, useRef, useState } from 'react';
import {
  type ColorValue,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { type KeyPress, moveByKey } from '@/ui/slider/moveByKey';

export type RangeSliderProps = {
  min: number;
  max: number;
  /** Without it the thumb can stop at any value. */
  step?: number;
  value: number;
  /** Called with each value that the thumb passes. */
  onChange?: (value: number) => void;
  /** Called when the user begins to move the thumb, with the value before the move. */
  onStart?: (value: number) => void;
  /** Called when the user releases the thumb, with the value after the move. */
  onEnd?: (value: number) => void;
  /** What the slider sets, for screen readers. */
  label: string;
  disabled?: boolean;
  thumbSize?: number;
  trackHeight?: number;
  containerStyles?: StyleProp<ViewStyle>;
  thumbStyles?: StyleProp<ViewStyle>;
  /** Replaces the plain disc. */
  thumb?: ReactNode;
  doneColor?: ColorValue;
  trackColor?: ColorValue;
};

const { blue1, lightGray } = colorTable.colors;

const TOUCH_HEIGHT = 40;
/** In browsers a finger that moves sideways moves the thumb and doesn't scroll the page. */
const sideways: object = { touchAction: 'pan-y' };

/** A slider that the app draws itself, for places where the native one is too large. */
export const RangeSlider = ({
  min,
  max,
  step = 0,
  value,
  onChange,
  onStart,
  onEnd,
  label,
  disabled = false,
  thumbSize = 20,
  trackHeight = 4,
  containerStyles,
  thumbStyles,
  thumb,
  doneColor = blue1,
  trackColor = lightGray,
}: RangeSliderProps) => {
  const [width, setWidth] = useState(0);
  const touch = useRef({ x: 0, touched: value, before: value, last: value });
  const range = max - min;
  const share = range ? Math.min(Math.max((value - min) / range, 0), 1) : 0;
  const way = Math.max(width - thumbSize, 1);

  const change = (next: number) => {
    // Removes rounding errors, such as 0.30000000000000004 for three steps of 0.1.
    const stepped = step ? Number((min + Math.round((next - min) / step) * step).toFixed(4)) : next;
    const within = Math.min(Math.max(stepped, min), max);
    touch.current.last = within;
    if (within !== value) onChange?.(within);
  };
  const take = ({ nativeEvent: { locationX, pageX } }: GestureResponderEvent) => {
    const touched = min + ((locationX - thumbSize / 2) / way) * range;
    touch.current = { x: pageX, touched, before: value, last: value };
    onStart?.(value);
    change(touched);
    // Makes the slider keep the touch. Otherwise Android would scroll the page as soon as the finger leaves the track.
    return true;
  };
  const drag = ({ nativeEvent: { pageX } }: GestureResponderEvent) =>
    change(touch.current.touched + ((pageX - touch.current.x) / way) * range);
  const letGo = () => onEnd?.(touch.current.last);
  const set = (next: number) => {
    change(next);
    letGo();
  };
  const keyboard: object = {
    tabIndex: disabled ? -1 : 0,
    onKeyDown: (event: KeyPress) => {
      const moved = moveByKey(event, { value, minimum: min, maximum: max, step });
      if (moved !== undefined && !disabled) set(moved);
    },
  };

  return (
    <View
      {...keyboard}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      accessible
      aria-disabled={disabled}
      aria-label={label}
      aria-valuemax={max}
      aria-valuemin={min}
      aria-valuenow={value}
      onAccessibilityAction={({ nativeEvent: { actionName } }) =>
        set(value + (actionName === 'increment' ? 1 : -1) * (step || range / 10))
      }
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onMoveShouldSetResponder={() => !disabled}
      onResponderGrant={take}
      onResponderMove={drag}
      onResponderRelease={letGo}
      // The browser has taken over the touch to scroll the page. So the old value is restored.
      onResponderTerminate={() => set(touch.current.before)}
      onStartShouldSetResponder={() => !disabled}
      role="slider"
      style={[styles.area, sideways, disabled && styles.disabled, containerStyles]}
    >
      <View style={[styles.track, { height: trackHeight, borderRadius: trackHeight / 2, backgroundColor: trackColor }]}>
        <View style={[styles.done, { width: share * way + thumbSize / 2, backgroundColor: doneColor }]} />
      </View>
      <View
        style={[
          styles.thumb,
          { width: thumbSize, height: thumbSize, borderRadius: thumbSize / 2, left: share * way },
          !thumb && { backgroundColor: blue1 },
          thumbStyles,
        ]}
      >
        {thumb}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  area: { height: TOUCH_HEIGHT, justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  track: { overflow: 'hidden', pointerEvents: 'none' },
  done: { height: '100%' },
  thumb: { position: 'absolute', pointerEvents: 'none' },
});
