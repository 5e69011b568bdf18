/*
 * Shows a bordered label with a value, its unit and its date next to a point of the chart. The
 * label is first laid out invisibly, and `onLayout` stores its size. The next render uses that
 * size to centre the label on the point and keep it inside the frame.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GraphMarker } from '@/common/graphs/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import type { Frame, Place } from '@/ui/charts/line/geometry';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The space between the marker and its point. */
const GAP = 10;

/**
 * `place` is in pixels of the frame, unlike the days and values of the data.
 */
type Props = { marker: GraphMarker; place: Place; frame: Frame; onPress?: () => void };

/** Shows the value and date of a point, above the point if there is room. */
export const ChartMarker = ({ marker, place, frame, onPress }: Props) => {
  const { data, marker: look } = useTheme().graph;
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const color = look.text.color;
  // With a point at y 40 and a height of 50, this is 40 - 50 - 10 = -20. That is above the frame,
  // so the marker goes below the point, at 50.
  const above = place.y - height - GAP;
  // In a frame 300 wide, a marker 80 wide for a point at x 290 would start at 250 and is held at
  // 220. The outer `Math.max` makes a marker wider than the frame start at 0.
  const position = {
    left: Math.max(0, Math.min(place.x - width / 2, frame.width - width)),
    top: above < 0 ? place.y + GAP : above,
    // Invisible until it is measured, because its position depends on its size.
    opacity: width ? 1 : 0,
  };
  // Shared by both variants below. Without `onPress` the marker takes no touches, so they reach
  // the chart beneath it.
  const content = (
    <>
      <AnimatedLabel style={[styles.value, { color }]}>
        {marker.value}
        {!!marker.units && <AnimatedLabel style={styles.units}>{` ${marker.units}`}</AnimatedLabel>}
      </AnimatedLabel>
      <AnimatedLabel style={[styles.date, { color }]}>{marker.date}</AnimatedLabel>
    </>
  );
  const frameStyle = [styles.marker, { borderColor: data.line.color }];
  return (
    <View
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      pointerEvents={onPress ? 'auto' : 'none'}
      style={[styles.place, position]}
    >
      {onPress ? (
        <Touchable onPress={onPress} style={frameStyle}>
          {content}
        </Touchable>
      ) : (
        <View style={frameStyle}>{content}</View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  marker: {
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 8,
    backgroundColor: colorTable.colors.white,
  },
  value: { fontSize: 24 },
  units: { fontSize: 13 },
  date: { fontSize: 12 },
});
