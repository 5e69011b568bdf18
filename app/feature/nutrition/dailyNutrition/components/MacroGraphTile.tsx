import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Line, Rect } from 'react-native-svg';
import type { GraphMarker, GraphPoint } from '@/common/graphs/types';
import { countDays } from '@/common/graphs/windows';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { buildWeekLabels } from '@/feature/nutrition/dailyNutrition/components/weekLabels';
import { ChartMarker } from '@/ui/charts/line/ChartMarker';
import { createFrame } from '@/ui/charts/line/geometry';
import { useChartSelection } from '@/ui/charts/line/useChartSelection';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export type MacroGraphProps = {
  title: string;
  /** Of each day the percents of protein, carbs and fat. A day without any has no marker. */
  dataValues?: readonly { x: number; y: readonly number[]; marker?: GraphMarker }[];
  /** Of the three macros. */
  colorValues?: readonly string[];
  numberOfWeek: number;
  startDate: string;
  /** In percent. */
  proteinGoal?: number;
  carbsGoal?: number;
  fatGoal?: number;
};

const AXIS_WIDTH = 44;
const LABEL_WIDTH = 56;
const LABEL_HEIGHT = 24;
const TICKS = [0, 50, 100];

/** Piles the values of a day up: each part begins where the one below it ends. */
const pile = (values: readonly number[]) =>
  values.map((value, index) => {
    const from = values.slice(0, index).reduce((sum, one) => sum + one, 0);
    return { from, to: from + value };
  });

/** A column for each day, made of its macros. Lines mark where they would end if the day were as its goal. */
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
  const { xAxis, yAxis } = useTheme().graph;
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
                {TICKS.map((value) => (
                  <Line
                    key={value}
                    stroke={yAxis.grid.color}
                    strokeWidth={StyleSheet.hairlineWidth}
                    x2={width}
                    y1={frame.toY(value)}
                    y2={frame.toY(value)}
                  />
                ))}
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
          {TICKS.map((value) => (
            <AnimatedLabel key={value} style={[styles.value, { top: frame.toY(value) - 8, color: yAxis.text.color }]}>
              {`${value}%`}
            </AnimatedLabel>
          ))}
          {buildWeekLabels(startDate, days).map(({ x, text }) => (
            <AnimatedLabel
              key={x}
              style={[styles.day, { left: AXIS_WIDTH + frame.toX(x) - LABEL_WIDTH / 2, color: xAxis.text.color }]}
            >
              {text}
            </AnimatedLabel>
          ))}
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  chart: { flex: 1 },
  plot: { position: 'absolute', top: 0, right: 0 },
  value: { position: 'absolute', left: 0, width: AXIS_WIDTH - 6, fontSize: 12, lineHeight: 16, textAlign: 'right' },
  day: { position: 'absolute', bottom: 0, width: LABEL_WIDTH, fontSize: 12, textAlign: 'center' },
});
