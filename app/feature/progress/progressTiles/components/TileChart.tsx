import { useEffect, useId } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { TilePoint } from '@/feature/progress/progressTiles/types';
import { buildCurve } from '@/ui/charts/line/geometry';

export const CHART_HEIGHT = 24;
/** Leaves space for the line's thickness at its highest and lowest points. */
const EDGE = 1;

const growing = { duration: 1000, easing: Easing.out(Easing.poly(4)) };

/** Doubles a single point, so that it becomes a horizontal line. */
const toLine = (points: readonly TilePoint[]) =>
  points.length === 1 ? [points[0], { ...points[0], x: points[0].x + 1 }] : points;

const rangeOf = (values: readonly number[]) => ({ min: Math.min(...values), max: Math.max(...values) });

type Props = { width: number; points: readonly TilePoint[]; additionalPoints?: readonly TilePoint[] };

/** A small line chart without numbers. */
export const TileChart = ({ width, points, additionalPoints = [] }: Props) => {
  const { color } = useTheme().graph.data.line;
  const gradient = `tile${useId()}`;
  const height = useSharedValue(0);
  useEffect(() => {
    height.set(withTiming(1, growing));
  }, [height]);
  const style = useAnimatedStyle(() => ({ transform: [{ scaleY: height.get() }] }));

  const lines = [points, additionalPoints].filter(({ length }) => length > 0).map(toLine);
  const days = rangeOf(lines.flat().map(({ x }) => x));
  const values = rangeOf(lines.flat().map(({ y }) => y));
  const rise = values.max - values.min;
  const toPlace = ({ x, y }: TilePoint) => ({
    x: ((x - days.min) / (days.max - days.min || 1)) * width,
    y: EDGE + (rise ? (values.max - y) / rise : 0.5) * (CHART_HEIGHT - 2 * EDGE),
  });
  return (
    <Animated.View style={[styles.chart, style]}>
      <Svg height={CHART_HEIGHT} width={width}>
        <Defs>
          <LinearGradient id={gradient} x1={0} x2={0} y1={0} y2={1}>
            <Stop offset={0} stopColor={colorTable.colors.dashboardBg} />
            <Stop offset={0.7} stopColor={color} stopOpacity={0.45} />
          </LinearGradient>
        </Defs>
        {lines.map((line, index) => {
          const curve = buildCurve(line.map(toPlace));
          return [
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change their order
            <Path d={`${curve}V${CHART_HEIGHT}H0Z`} fill={`url(#${gradient})`} key={`ground ${index}`} />,
            // biome-ignore lint/suspicious/noArrayIndexKey: the lines never change their order
            <Path d={curve} fill="none" key={`line ${index}`} stroke={color} strokeWidth={1.5} />,
          ];
        })}
      </Svg>
    </Animated.View>
  );
};

const styles = StyleSheet.create({ chart: { transformOrigin: 'bottom' } });
