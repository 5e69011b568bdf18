import { useRef, useState } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { type KeyPress, moveByKey } from '@/ui/slider/moveByKey';

export type RangeSliderProps = {
  min: number;
  max: number;
  step: number;
  value: number;
  /** Gets each value that the thumb comes by. */
  onChange: (value: number) => void;
  /** Read out: what is set by it. */
  label: string;
  disabled?: boolean;
  thumbSize?: number;
  trackHeight?: number;
  containerStyles?: StyleProp<ViewStyle>;
  thumbStyles?: StyleProp<ViewStyle>;
};

const TOUCH_HEIGHT = 40;

/** A slider in the app's own drawing, for places that the phone's own is too large for. */
export const RangeSlider = ({
  min,
  max,
  step,
  value,
  onChange,
  label,
  disabled = false,
  thumbSize = 20,
  trackHeight = 4,
  containerStyles,
  thumbStyles,
}: RangeSliderProps) => {
  const [width, setWidth] = useState(0);
  const start = useRef({ x: 0, value });
  const range = max - min;
  const share = range ? Math.min(Math.max((value - min) / range, 0), 1) : 0;
  const way = Math.max(width - thumbSize, 1);

  const change = (next: number) => {
    // Tenths don't add up exactly.
    const stepped = Number((min + Math.round((next - min) / step) * step).toFixed(4));
    const within = Math.min(Math.max(stepped, min), max);
    if (within !== value) onChange(within);
  };
  const take = ({ nativeEvent: { locationX, pageX } }: GestureResponderEvent) => {
    const touched = min + ((locationX - thumbSize / 2) / way) * range;
    start.current = { x: pageX, value: touched };
    change(touched);
  };
  const drag = ({ nativeEvent: { pageX } }: GestureResponderEvent) =>
    change(start.current.value + ((pageX - start.current.x) / way) * range);
  const keyboard: object = {
    tabIndex: disabled ? -1 : 0,
    onKeyDown: (event: KeyPress) => {
      const moved = moveByKey(event, { value, minimum: min, maximum: max, step });
      if (moved !== undefined && !disabled) change(moved);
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
        change(value + (actionName === 'increment' ? step : -step))
      }
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onMoveShouldSetResponder={() => !disabled}
      onResponderGrant={take}
      onResponderMove={drag}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => !disabled}
      role="slider"
      style={[styles.area, containerStyles]}
    >
      <View style={[styles.track, { height: trackHeight, borderRadius: trackHeight / 2 }]}>
        <View style={[styles.done, { width: share * way + thumbSize / 2 }]} />
      </View>
      <View
        style={[
          styles.thumb,
          { width: thumbSize, height: thumbSize, borderRadius: thumbSize / 2, left: share * way },
          thumbStyles,
        ]}
      />
    </View>
  );
};

const { blue1, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  area: { height: TOUCH_HEIGHT, justifyContent: 'center' },
  track: { overflow: 'hidden', backgroundColor: lightGray, pointerEvents: 'none' },
  done: { height: '100%', backgroundColor: blue1 },
  thumb: { position: 'absolute', backgroundColor: blue1, pointerEvents: 'none' },
});
