/*
 * Measures its own area, sets aside room for the axis labels and draws the rest as an SVG plot.
 * One `frame`, built from the plot's size and the two ranges, turns days and values into pixels
 * for the grid, lines, stars, limit and marker, so they all line up. Touches go to a view around
 * the SVG, whose handlers come from `useChartSelection`. The selected point comes back from that
 * hook and is shown as a `ChartMarker` on top.
 */
import { useId, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { ClipPath, Defs, Line, Path, Rect } from 'react-native-svg';
import type { XAxisLabel } from '@/common/graphs/axes';
import type { GraphMarker, GraphPoint } from '@/common/graphs/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { AXIS_WIDTH, AxisLabels, GridLines, LABEL_HEIGHT } from '@/ui/charts/line/Axes';
import { ChartLine } from '@/ui/charts/line/ChartLine';
import { ChartMarker } from '@/ui/charts/line/ChartMarker';
import { buildStar, createFrame, listTicks, type Place, type Range } from '@/ui/charts/line/geometry';
import { useChartSelection } from '@/ui/charts/line/useChartSelection';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** What the chart measures, for screen readers. */
  accessibilityLabel: string;
  /** Sorted by day, the oldest first. Parts outside of `days` are cut off. */
  points: readonly GraphPoint[];
  /** A second line, such as the other value of a blood pressure. */
  additionalPoints?: readonly GraphPoint[];
  /** A colour for each point in `points`. */
  pointColors?: readonly string[];
  /**
   * Uses the same day numbers as the `x` of the points, and sets the left and right edges of the
   * clip path.
   */
  days: Range;
  values: Range;
  /** The distance between the horizontal lines. `formatValue` returns their labels. */
  yAxisInterval: number;
  /**
   * Only labels the axis. A marker shows the text stored in its point.
   */
  formatValue?: (value: number) => string;
  /**
   * If this is empty, the plot also takes up the height kept for these labels.
   */
  xAxisLabels?: readonly XAxisLabel[];
  /** A horizontal line, such as a goal. */
  limit?: { value: number; label: string };
  /** The range of values that are close enough to the limit. It is highlighted. */
  band?: Range;
  /** Points that are marked with a star. */
  stars?: readonly Place[];
  /** Called when the marker of the selected point is pressed. */
  onMarkerPress?: (marker: GraphMarker) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Rounds to one decimal, and the conversion back to a number drops a trailing zero: 80 becomes
 * "80.0" and then "80", while 82.46 becomes "82.5". This also hides rounding noise such as
 * 0.30000000000000004.
 */
const toShortNumber = (value: number) => String(Number(value.toFixed(1)));

/** A chart of values over days. It fills the height of its parent. */
export const LineChart = ({
  accessibilityLabel,
  points,
  additionalPoints = [],
  pointColors,
  days,
  values,
  yAxisInterval,
  formatValue = toShortNumber,
  xAxisLabels = [],
  limit,
  band,
  stars = [],
  onMarkerPress,
  style,
}: Props) => {
  const { backgroundColor, data } = useTheme().graph;
  // Stays at zero until the first layout. Until then only the outer view is rendered, because the
  // plot has no width.
  const [size, setSize] = useState({ width: 0, height: 0 });
  // On the web, SVG ids are shared by the whole page, so a fixed id could make one chart use the
  // clip path of another.
  const plot = `plot${useId()}`;
  // A chart of 344 by 260 with day labels leaves a plot of 344 - 44 = 300 by 260 - 24 = 236.
  // `Math.max` prevents negative sizes before the layout is known.
  const width = Math.max(size.width - AXIS_WIDTH, 0);
  const height = Math.max(size.height - (xAxisLabels.length ? LABEL_HEIGHT : 0), 0);
  const frame = createFrame(width, height, days, values);

  // Both lines are merged by day for the selection. Points outside `days` can't be selected, but
  // `ChartLine` still gets them, so the line runs on to the edge of the plot. `filter` returns a
  // new array, so `sort` leaves the props unchanged.
  const inSight = [...points, ...additionalPoints]
    .filter(({ x }) => frame.isInSight(x))
    .sort((first, second) => first.x - second.x);
  const { point, controls } = useChartSelection(inSight, frame, onMarkerPress);
  // Common to both lines. `pointColors` is added to the first line only, since its entries match
  // `points` by index.
  const look = { frame, color: data.line.color, dotColor: data.circle.color, clipPath: `url(#${plot})` };
  const ticks = listTicks(values, yAxisInterval, height);
  // Tests the object rather than its value, so a limit at 0 is drawn too.
  const limitY = limit && frame.toY(limit.value);

  return (
    <View
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      style={[styles.chart, { backgroundColor }, style]}
    >
      {width > 0 && (
        <>
          <View style={[styles.plot, { width, height }]}>
            <View {...controls} accessibilityLabel={accessibilityLabel} style={styles.touches}>
              <Svg height={height} pointerEvents="none" width={width}>
                <Defs>
                  <ClipPath id={plot}>
                    <Rect height={height} width={frame.toX(days.max) - frame.toX(days.min)} x={frame.toX(days.min)} />
                  </ClipPath>
                </Defs>
                {band && (
                  <Rect
                    fill={green3}
                    fillOpacity={0.15}
                    height={Math.max(frame.toY(band.min) - frame.toY(band.max), 0)}
                    width={width}
                    y={frame.toY(band.max)}
                  />
                )}
                <GridLines frame={frame} values={ticks} />
                <ChartLine {...look} dotColors={pointColors} points={points} />
                <ChartLine {...look} points={additionalPoints} />
                {stars.map(({ x, y }) => (
                  <Path d={buildStar({ x: frame.toX(x), y: frame.toY(y) }, 5)} fill={orange2} key={x} />
                ))}
                {limit && <Line stroke={orange3} strokeWidth={1} x2={width} y1={limitY} y2={limitY} />}
              </Svg>
            </View>
            {limit && (
              <AnimatedLabel style={[styles.limit, { bottom: height - frame.toY(limit.value) }]}>
                {limit.label}
              </AnimatedLabel>
            )}
            {point && (
              <ChartMarker
                frame={frame}
                marker={point.marker}
                onPress={onMarkerPress && (() => onMarkerPress(point.marker))}
                place={{ x: frame.toX(point.x), y: frame.toY(point.y) }}
              />
            )}
          </View>
          <AxisLabels
            days={xAxisLabels}
            frame={frame}
            values={ticks.map((value) => ({ value, text: formatValue(value) }))}
          />
        </>
      )}
    </View>
  );
};

/**
 * Has to come before `styles`, which reads `orange3` while the module loads. The component above
 * reads these colours only when it renders.
 */
const { green3, orange2, orange3 } = colorTable.colors;

/**
 * The plot is pinned to the top right, which leaves the space for labels on the left and at the
 * bottom. The limit's label is placed by its bottom edge, so its text stands on the line whatever
 * its height.
 */
const styles = StyleSheet.create({
  chart: { flex: 1 },
  plot: { position: 'absolute', top: 0, right: 0 },
  touches: StyleSheet.absoluteFill,
  limit: { position: 'absolute', left: 8, fontSize: 10, color: orange3, pointerEvents: 'none' },
});
