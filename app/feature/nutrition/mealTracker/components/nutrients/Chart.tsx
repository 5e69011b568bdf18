/*
 * Draws the macros as a ring and lets the user select one slice by touch, accessibility action or
 * arrow key. `buildSlices` turns the percentages into angles, which `Ring` uses for drawing,
 * `place` for the labels and `findSlice` for presses. The size comes from the layout event, so
 * nothing is drawn before the first one. The selection is an index into the slices, with -1 for
 * none, and both the moved slice and the marker depend on it.
 */
import { useEffect, useState } from 'react';
import { type AccessibilityActionEvent, type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Circle, G } from 'react-native-svg';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Legend } from '@/feature/nutrition/mealTracker/components/nutrients/Legend';
import {
  buildSlices,
  findSlice,
  type MacroPercents,
  type Slice,
  toPoint,
} from '@/feature/nutrition/mealTracker/components/nutrients/slices';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The size of the hole, relative to the radius. */
const HOLE = 0.7;
/** The space around the ring for the labels. */
const MARGIN = 24;
/**
 * A fixed width lets `place` center a label without measuring its text.
 */
const LABEL_WIDTH = 48;
/** The distance by which the selected slice moves out. */
const SHIFT = 5;

const { dark, gray7, white } = colorTable.colors;
const format = ({ percent }: Slice) => `${formatNumber(percent)}%`;

type RingProps = { slices: readonly Slice[]; selected: number; radius: number };

/**
 * Each slice is a full circle of which only one dash is visible. With a radius of 100 the stroke
 * is 30 wide and runs along a circle of radius 85, so it covers the ring from 70 to 100.
 */
const Ring = ({ slices, selected, radius }: RingProps) => {
  const thickness = radius * (1 - HOLE);
  const middle = radius - thickness / 2;
  const length = 2 * Math.PI * middle;
  // Leaves room for `SHIFT` on each side, so a selected slice isn't cut off at the edge.
  const size = 2 * (radius + SHIFT);
  // The view box puts the origin in the center, where circles lie by default. A dash starts at
  // three o'clock, hence the -90 degrees to begin at the top. A share of 0.25 draws a quarter of
  // `length`, and the gap of a whole `length` prevents a second dash.
  return (
    <Svg height={size} viewBox={`${-size / 2} ${-size / 2} ${size} ${size}`} width={size}>
      {slices.length === 0 && <Circle fill="none" r={middle} stroke={gray7} strokeWidth={thickness} />}
      {slices.map(({ name, color, share, start, middle: direction }, index) => {
        // The slice moves along its middle angle: one centered at three o'clock moves 5 to the
        // right. The translation stands before the rotation in the transform, so the rotation
        // doesn't turn its direction.
        const { x, y } = toPoint(direction, index === selected ? SHIFT : 0);
        return (
          <G key={name} transform={`translate(${x} ${y}) rotate(${(start * 180) / Math.PI - 90})`}>
            <Circle
              fill="none"
              r={middle}
              stroke={color}
              strokeDasharray={[share * length, length]}
              strokeWidth={thickness}
            />
          </G>
        );
      })}
    </Svg>
  );
};

/** A ring chart with each macro's share of the day's calories. A press on a slice shows its percentage. */
export const Chart = (percents: MacroPercents) => {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [selected, setSelected] = useState(-1);
  const growth = useSharedValue(0);
  // Runs once per mount, so new percentages don't restart the growth. Only the ring is animated,
  // not the labels.
  useEffect(() => {
    growth.set(withTiming(1, { duration: 900 }));
  }, [growth]);
  const growing = useAnimatedStyle(() => ({ opacity: growth.get(), transform: [{ scale: growth.get() }] }));

  const slices = buildSlices(percents);
  // A layout of 360 by 280 gives 140 - 24 = 116. Before the first layout the result would be -24,
  // which becomes 0 and keeps the ring from being drawn.
  const radius = Math.max(Math.min(width, height) / 2 - MARGIN, 0);
  // Undefined for -1 and also when the list has become shorter than the selected index.
  const chosen = slices[selected] as Slice | undefined;
  // Turns an angle and a distance from the center into the top left corner of a label. The 10 is
  // half the line height of `value`.
  const place = (angle: number, distance: number) => {
    const { x, y } = toPoint(angle, distance);
    return { left: width / 2 + x - LABEL_WIDTH / 2, top: height / 2 + y - 10 };
  };

  // Moves the origin of the press to the center, as `findSlice` expects. A second press on the
  // selected slice clears the selection, and so does a press away from the ring.
  const choose = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => {
    const pressed = findSlice(slices, { x: locationX - width / 2, y: locationY - height / 2 }, radius);
    setSelected(pressed === selected ? -1 : pressed);
  };
  // Wraps around at both ends. With 3 slices and none selected, a step forward gives (-1 + 1 + 3)
  // % 3 = 0 and a step back gives (0 - 1 + 3) % 3 = 2, the last slice.
  const step = (by: number) => setSelected((Math.max(selected, by < 0 ? 0 : -1) + by + slices.length) % slices.length);
  // False without slices, so the spread adds nothing and `step` can't divide by a length of 0. The
  // current value is the index plus one, so 0 means that nothing is selected.
  const controls = slices.length > 0 && {
    onStartShouldSetResponder: () => true,
    onResponderRelease: choose,
    accessibilityRole: 'adjustable' as const,
    accessibilityActions: [{ name: 'decrement' }, { name: 'increment' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      step(nativeEvent.actionName === 'decrement' ? -1 : 1),
    'aria-valuemin': 0,
    'aria-valuemax': slices.length,
    'aria-valuenow': selected + 1,
    'aria-valuetext': chosen && `${chosen.name} ${format(chosen)}`,
    tabIndex: 0 as const,
    onKeyDown: ({ key }: { key: string }) => {
      if (key === 'ArrowLeft' || key === 'ArrowRight') step(key === 'ArrowLeft' ? -1 : 1);
    },
  };
  const summary = slices.map((slice) => `${slice.name} ${format(slice)}`).join(', ') || '0%';
  // The layer ignores touches, which keeps the press coordinates relative to the chart and not to
  // a label. The marker's distance, 0.85 of the radius, is the middle of the ring's thickness.
  return (
    <View style={styles.block}>
      <Legend />
      <View
        accessible
        accessibilityLabel={`${strings.meals.macrosText}: ${summary}`}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        role={slices.length ? undefined : 'img'}
        {...controls}
        style={styles.chart}
      >
        {radius > 0 && (
          <View pointerEvents="none" style={styles.layer}>
            <Animated.View style={growing}>
              <Ring radius={radius} selected={selected} slices={slices} />
            </Animated.View>
            {!slices.length && <AnimatedLabel style={styles.empty}>0%</AnimatedLabel>}
            {slices.map((slice) => (
              <AnimatedLabel key={slice.name} style={[styles.value, place(slice.middle, radius + MARGIN - 4)]}>
                {format(slice)}
              </AnimatedLabel>
            ))}
            {chosen && (
              <View style={[styles.marker, place(chosen.middle, radius * (1 + HOLE) * 0.5)]}>
                <AnimatedLabel style={styles.markerText}>{format(chosen)}</AnimatedLabel>
              </View>
            )}
          </View>
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { height: 300 },
  chart: { position: 'absolute', top: 20, bottom: 0, left: 0, right: 0 },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  empty: { position: 'absolute', fontSize: 16, color: gray7 },
  value: { position: 'absolute', width: LABEL_WIDTH, fontSize: 14, lineHeight: 20, textAlign: 'center', color: dark },
  marker: {
    position: 'absolute',
    alignItems: 'center',
    width: LABEL_WIDTH,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: white,
    boxShadow: '0 2px 6px #1E283340',
  },
  markerText: { fontSize: 12, color: dark },
});
