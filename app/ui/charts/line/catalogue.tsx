/*
 * Shows the line chart in typical and extreme uses for the component catalogue. Fixed sample data
 * goes through `toPoints`, which adds the marker texts, and then into one small component per
 * case. `entries` pairs these components with titles. The day numbers of a sample have to fit the
 * `days` range and the dates given for the labels.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { generateXAxisLabel, getYAxisMaxMin } from '@/common/graphs/axes';
import type { GraphPoint } from '@/common/graphs/types';
import { colorTable } from '@/common/theme/colorTable';
import { LineChart } from '@/ui/charts/line/LineChart';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

/**
 * With "kg", the pair [3, 84.1] gets the id "3kg84.1", the date "Day 3" and the value "84.1".
 * Because the id contains the value, two lines with points on the same day get different ids as
 * long as their values differ.
 */
const toPoints = (values: readonly (readonly [day: number, value: number])[], units: string): GraphPoint[] =>
  values.map(([x, y]) => ({ x, y, marker: { id: `${x}${units}${y}`, date: `Day ${x}`, units, value: String(y) } }));

/**
 * Day -9 lies before the first visible day, so the line comes in from the left edge and that point
 * has no dot.
 */
const weights = toPoints(
  [
    [-9, 85.2],
    [3, 84.1],
    [12, 84.6],
    [24, 82.9],
    [31, 82.4],
    [45, 82.8],
    [58, 81.2],
    [70, 80.6],
    [88, 80.2],
  ],
  'kg',
);
/**
 * Matches the label dates, 1 March to 31 May: 31 + 30 + 31 = 92 days.
 */
const quarter = { min: 1, max: 92 };

/**
 * The goal of 75 is below the lowest weight, 80.2, so it is passed to `getYAxisMaxMin` as well as
 * to `limit`.
 */
const Weight = () => {
  const [opened, setOpened] = useState('Choose a point, and press its marker');
  return (
    <View style={styles.page}>
      <P>{opened}</P>
      <View style={styles.chart}>
        <LineChart
          accessibilityLabel="Body weight"
          days={quarter}
          limit={{ value: 75, label: 'Goal: 75 kg' }}
          onMarkerPress={({ date }) => setOpened(`Opened: ${date}`)}
          points={weights}
          values={getYAxisMaxMin(weights, 75)}
          xAxisLabels={generateXAxisLabel('2026-03-01', '2026-05-31')}
          yAxisInterval={1}
        />
      </View>
    </View>
  );
};

const systolic = toPoints(
  [
    [2, 128],
    [9, 131],
    [16, 124],
    [23, 122],
    [29, 119],
  ],
  'mmHg',
);
/**
 * Has the same days as `systolic`, so each of these days has two points at the same horizontal
 * position.
 */
const diastolic = toPoints(
  [
    [2, 84],
    [9, 86],
    [16, 81],
    [23, 80],
    [29, 78],
  ],
  'mmHg',
);

/**
 * Both lines share one vertical axis, so its range is computed from both lists: 119 to 131 and 78
 * to 86.
 */
const BloodPressure = () => (
  <View style={[styles.chart, styles.page]}>
    <LineChart
      accessibilityLabel="Blood pressure"
      additionalPoints={diastolic}
      days={{ min: 1, max: 31 }}
      points={systolic}
      values={getYAxisMaxMin([...systolic, ...diastolic])}
      xAxisLabels={generateXAxisLabel('2026-05-01', '2026-05-31')}
      yAxisInterval={10}
    />
  </View>
);

const { green2, orange1, red } = colorTable.colors;
/**
 * Day 4 is left out, so the line runs straight on from day 3 to day 5. The six points match the
 * six `pointColors` by index, so adding a point here calls for another colour there.
 */
const calories = toPoints(
  [
    [0, 1950],
    [1, 2480],
    [2, 1600],
    [3, 2050],
    [5, 2010],
    [6, 1900],
  ],
  'Cal',
);

/**
 * No day labels are given, so the plot uses the full height. The range runs to day 13 although the
 * values end at day 6, which leaves the right part empty.
 */
const Calories = () => (
  <View style={[styles.low, styles.page]}>
    <LineChart
      accessibilityLabel="Calories"
      days={{ min: 0, max: 13 }}
      pointColors={[green2, red, orange1, green2, green2, green2]}
      points={calories}
      values={{ min: 0, max: 4000 }}
      yAxisInterval={1000}
    />
  </View>
);

const passes = toPoints(
  [
    [3, 0],
    [20, 1],
    [26, 1],
  ],
  '',
);

/**
 * The signs replace only the axis labels of 0 and 1, and other values get no text. A marker still
 * shows the number.
 */
const PassOrFail = () => (
  <View style={[styles.low, styles.page]}>
    <LineChart
      accessibilityLabel="Shoulder clearing test"
      days={{ min: 1, max: 31 }}
      formatValue={(value) => ({ 0: '-', 1: '+' })[value] ?? ''}
      points={passes}
      values={getYAxisMaxMin(passes)}
      yAxisInterval={1}
    />
  </View>
);

/**
 * A wave around 80 with one decimal, between 75 and 85. For index 63, sin(1.575) * 50 rounds to
 * 50, which gives 80 + 5 = 85 on day 64.
 */
const years = toPoints(
  Array.from({ length: 1095 }, (_, day) => [day + 1, 80 + Math.round(Math.sin(day / 40) * 50) / 10] as const),
  'kg',
);

/**
 * The label dates span exactly 1095 days, including the leap day of 2024.
 */
const ThreeYears = () => (
  <View style={[styles.chart, styles.page]}>
    <LineChart
      accessibilityLabel="Body weight of three years"
      days={{ min: 1, max: 1095 }}
      points={years}
      values={getYAxisMaxMin(years)}
      xAxisLabels={generateXAxisLabel('2023-06-01', '2026-05-30')}
      yAxisInterval={1}
    />
  </View>
);

/**
 * The chart fills its parent, so the parent needs a fixed height here.
 */
const styles = StyleSheet.create({ page: { paddingHorizontal: 12 }, chart: { height: 260 }, low: { height: 110 } });

export const entries: CatalogueEntry[] = [
  { title: 'A line with a goal, whose points can be opened', Component: Weight },
  { title: 'Two lines', Component: BloodPressure },
  { title: 'A colour for each point', Component: Calories },
  { title: 'Signs in place of values', Component: PassOrFail },
  { title: 'A value for each day of three years', Component: ThreeYears },
];
