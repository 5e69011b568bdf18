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
  /** Left out, the thumb stands anywhere. */
  step?: number;
  value: number;
  /** Gets each value that the thumb comes by. */
  onChange?: (value: number) => void;
  /** Gets the value from which it is moved, and the one at which it is let go. */
  onStart?: (value: number) => void;
  onEnd?: (value: number) => void;
  /** Read out: what is set by it. */
  label: string;
  disabled?: boolean;
  thumbSize?: number;
  trackHeight?: number;
  containerStyles?: StyleProp<ViewStyle>;
  thumbStyles?: StyleProp<ViewStyle>;
  /** Drawn in place of a plain disc. */
  thumb?: ReactNode;
  doneColor?: ColorValue;
  trackColor?: ColorValue;
};

const { blue1, lightGray } = colorTable.colors;

const TOUCH_HEIGHT = 40;
/** Tells browsers that a finger which moves sideways doesn't scroll. */
const sideways: object = { touchAction: 'pan-y' };

/** A slider in the app's own drawing, for places that the phone's own is too large for. */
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
    // Tenths don't add up exactly.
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
    // Or an Android phone would scroll the page as soon as the finger leaves the line.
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
      // A browser's page is scrolled by the finger instead.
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
