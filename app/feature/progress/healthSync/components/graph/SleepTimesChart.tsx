import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Line, Path } from 'react-native-svg';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { XAxisLabel } from '@/common/graphs/axes';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { type HealthGraphEntry, toSleepBar } from '@/feature/progress/healthSync/graphEntries';
import { createFrame, keepApart } from '@/ui/charts/line/geometry';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  entries: readonly HealthGraphEntry[];
  startDate: string;
  settings: { xAxisLabels: readonly XAxisLabel[]; maxValue: number };
};

const AXIS_WIDTH = 44;
const LABEL_WIDTH = 56;
const LABEL_HEIGHT = 24;
const DAY = 24 * 3600;

/** From the evening before, at the top, to that of the day itself. */
const times = ['6 PM', '12 AM', '6 AM', '12 PM', '6 PM'].map((text, index) => ({ text, left: DAY * (1 - index / 4) }));

/** When somebody slept: a bar for each day, with the gaps in which they were awake. */
export const SleepTimesChart = ({ entries, startDate, settings: { xAxisLabels, maxValue } }: Props) => {
  const { backgroundColor, data, xAxis, yAxis } = useTheme().graph;
  const [size, setSize] = useState({ width: 0, height: 0 });
  const width = Math.max(size.width - AXIS_WIDTH, 0);
  const height = Math.max(size.height - LABEL_HEIGHT, 0);
  const frame = createFrame(width, height, { min: 1, max: maxValue }, { min: 0, max: DAY });
  const barWidth = Math.min(Math.max((width / maxValue) * 0.6, 1), 16);

  const shape = entries
    .map(({ date, periods }) => {
      const x = frame.toX(daysBetween(startDate, date) + 1);
      let reached = 0;
      return toSleepBar(date, periods)
        .map((seconds, index) => {
          const from = frame.toY(reached);
          reached = Math.min(reached + seconds, DAY);
          return index % 2 && seconds ? `M${x},${from}V${frame.toY(reached)}` : '';
        })
        .join('');
    })
    .join('');

  return (
    <View
      accessibilityLabel={strings.graphView.sleepTimes}
      accessibilityRole="image"
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      style={[styles.chart, { backgroundColor }]}
    >
      {width > 0 && (
        <>
          <Svg height={height} style={styles.plot} width={width}>
            {times.map(({ left }) => (
              <Line
                key={left}
                stroke={yAxis.grid.color}
                strokeWidth={StyleSheet.hairlineWidth}
                x2={width}
                y1={frame.toY(left)}
                y2={frame.toY(left)}
              />
            ))}
            <Path d={shape} stroke={data.line.color} strokeWidth={barWidth} />
          </Svg>
          {times.map(({ text, left }) => (
            <AnimatedLabel
              key={left}
              numberOfLines={1}
              style={[styles.time, { top: frame.toY(left) - 8, color: yAxis.text.color }]}
            >
              {text}
            </AnimatedLabel>
          ))}
          {keepApart(xAxisLabels, frame).map(({ x, text }) => (
            <AnimatedLabel
              key={x}
              numberOfLines={1}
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
  time: { position: 'absolute', left: 0, width: AXIS_WIDTH - 6, fontSize: 12, lineHeight: 16, textAlign: 'right' },
  day: { position: 'absolute', bottom: 0, width: LABEL_WIDTH, fontSize: 12, textAlign: 'center' },
});
