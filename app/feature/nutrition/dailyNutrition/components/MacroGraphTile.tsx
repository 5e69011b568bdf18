import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Line, Rect } from 'react-native-svg';
import type { GraphMarker, GraphPoint } from '@/common/graphs/types';
import { countDays } from '@/common/graphs/windows';
import { colorTable } from '@/common/theme/colorTable';
import { buildWeekLabels } from '@/feature/nutrition/dailyNutrition/components/weekLabels';
import { AXIS_WIDTH, AxisLabels, GridLines, LABEL_HEIGHT } from '@/ui/charts/line/Axes';
import { ChartMarker } from '@/ui/charts/line/ChartMarker';
import { createFrame } from '@/ui/charts/line/geometry';
import { useChartSelection } from '@/ui/charts/line/useChartSelection';

export type MacroGraphProps = {
  title: string;
  /** For each day, the percentages of protein, carbs and fat. A day without data has no marker. */
  dataValues?: readonly { x: number; y: readonly number[]; marker?: GraphMarker }[];
  /** The colours of the three macros. */
  colorValues?: readonly string[];
  numberOfWeek: number;
  startDate: string;
  /** The protein goal, in percent of the calories. The goals for carbs and fat have the same format. */
  proteinGoal?: number;
  carbsGoal?: number;
  fatGoal?: number;
};

const TICKS = [0, 50, 100];
const percents = TICKS.map((value) => ({ value, text: `${value}%` }));

/** Returns the parts of a stacked column. Each part begins where the previous one ends. */
const pile = (values: readonly number[]) =>
  values.map((value, index) => {
    const from = values.slice(0, index).reduce((sum, one) => sum + one, 0);
    return { from, to: from + value };
  });

/** A stacked column of macros for each day. Lines show the macro goals. */
export const MacroGraphTile = ({
  title,
  dataValues = [],
  colorValues = [],
  numberOfWeek,
  startDate,
  proteinGoal = 0,
  carbsGoal = 0,
  fatGoal = 0,
}: MacroGraphProps) => {
  const [size, setSize] = useState({ width: 0, height: 0 });
  const days = countDays(startDate, numberOfWeek);
  const width = Math.max(size.width - AXIS_WIDTH, 0);
  const height = Math.max(size.height - LABEL_HEIGHT, 0);
  const frame = createFrame(width, height, { min: 0, max: days - 1 }, { min: 0, max: 100 });
  const points = dataValues.flatMap(({ x, marker }): GraphPoint[] => (marker ? [{ x, y: 50, marker }] : []));
  const { point, controls } = useChartSelection(points, frame);
  const column = Math.min((frame.toX(1) - frame.toX(0)) * 0.6, 24);
  const goals = proteinGoal + carbsGoal + fatGoal > 0 ? [proteinGoal, proteinGoal + carbsGoal] : [];
  return (
    <View onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)} style={styles.chart}>
      {width > 0 && (
        <>
          <View style={[styles.plot, { width, height }]}>
            <View {...controls} accessibilityLabel={title} style={StyleSheet.absoluteFill}>
              <Svg height={height} pointerEvents="none" width={width}>
                <GridLines frame={frame} values={TICKS} />
                {dataValues.flatMap(({ x, y }) =>
                  pile(y).map(({ from, to }, index) => (
                    <Rect
                      fill={colorValues[index]}
                      height={frame.toY(from) - frame.toY(to)}
                      key={`${x} ${colorValues[index]}`}
                      width={column}
                      x={frame.toX(x) - column / 2}
                      y={frame.toY(to)}
                    />
                  )),
                )}
                {goals.map((value) => (
                  <Line
                    key={value}
                    stroke={colorTable.colors.dark}
                    strokeDasharray={[4, 4]}
                    strokeWidth={1}
                    x2={width}
                    y1={frame.toY(value)}
                    y2={frame.toY(value)}
                  />
                ))}
              </Svg>
            </View>
            {point && (
              <ChartMarker
                frame={frame}
                marker={point.marker}
                place={{ x: frame.toX(point.x), y: frame.toY(point.y) }}
              />
            )}
          </View>
          <AxisLabels days={buildWeekLabels(startDate, days)} frame={frame} values={percents} />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  chart: { flex: 1 },
  plot: { position: 'absolute', top: 0, right: 0 },
});
