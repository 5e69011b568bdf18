import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { XAxisLabel } from '@/common/graphs/axes';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { type HealthGraphEntry, toSleepBar } from '@/feature/progress/healthSync/graphEntries';
import { AXIS_WIDTH, AxisLabels, GridLines, LABEL_HEIGHT } from '@/ui/charts/line/Axes';
import { createFrame } from '@/ui/charts/line/geometry';

type Props = {
  entries: readonly HealthGraphEntry[];
  startDate: string;
  settings: { xAxisLabels: readonly XAxisLabel[]; maxValue: number };
};

const DAY = 24 * 3600;

/** The labels of the vertical axis, from 6 PM of the previous day at the top to 6 PM of the day itself at the bottom. */
const times = ['6 PM', '12 AM', '6 AM', '12 PM', '6 PM'].map((text, index) => ({ text, value: DAY * (1 - index / 4) }));

/** A chart of the times asleep, with a bar for each day. Gaps in the bar are times awake. */
export const SleepTimesChart = ({ entries, startDate, settings: { xAxisLabels, maxValue } }: Props) => {
  const { backgroundColor, data } = useTheme().graph;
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
            <GridLines frame={frame} values={times.map(({ value }) => value)} />
            <Path d={shape} stroke={data.line.color} strokeWidth={barWidth} />
          </Svg>
          <AxisLabels days={xAxisLabels} frame={frame} values={times} />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  chart: { flex: 1 },
  plot: { position: 'absolute', top: 0, right: 0 },
});
