import { daysBetween, getCurrentDate } from '@/common/dates/timeHelpers';
import { calculateYAxisInterval, generateXAxisLabel, getYAxisMaxMin } from '@/common/graphs/axes';
import type { GraphMarker } from '@/common/graphs/types';
import { getStartEndDateByNumberOfMonth } from '@/common/graphs/windows';
import { strings } from '@/core/strings/strings';
import type { GraphMenuItem } from '@/feature/progress/graphs/menus';
import { toDiastolicPoints, toPoints, toSign } from '@/feature/progress/graphs/points';
import type { GraphDuration, GraphEntry } from '@/feature/progress/graphs/types';
import { LineChart } from '@/ui/charts/line/LineChart';
import { isTablet } from '@/ui/screen/device';

type Props = {
  item: GraphMenuItem;
  entries: readonly GraphEntry[];
  unit: string;
  duration: GraphDuration;
  weightGoal?: number;
  onMarkerPress: (marker: GraphMarker) => void;
};

/** A line chart of the entries, with a line for the weight goal. */
export const GraphChart = ({ item: { text, scale }, entries, unit, duration, weightGoal, onMarkerPress }: Props) => {
  const { startDate, endDate } = getStartEndDateByNumberOfMonth(getCurrentDate(), duration);
  const isSign = scale === 'sign';
  const points = toPoints(entries, startDate, unit, isSign ? toSign : String);
  const additionalPoints = toDiastolicPoints(entries, startDate, unit);
  const allPoints = [...points, ...additionalPoints];
  // The chart draws a line only for a goal that is a whole number.
  const limit = Number.isInteger(weightGoal) ? weightGoal : undefined;
  return (
    <LineChart
      accessibilityLabel={text}
      additionalPoints={additionalPoints}
      days={{ min: 1, max: daysBetween(startDate, endDate) + 1 }}
      formatValue={isSign ? toSign : undefined}
      limit={limit === undefined ? undefined : { value: limit, label: strings.graphView.goal(limit, unit) }}
      onMarkerPress={onMarkerPress}
      points={points}
      values={getYAxisMaxMin(allPoints, limit)}
      xAxisLabels={generateXAxisLabel(startDate, endDate, isTablet())}
      yAxisInterval={scale ? 1 : calculateYAxisInterval(allPoints)}
    />
  );
};
