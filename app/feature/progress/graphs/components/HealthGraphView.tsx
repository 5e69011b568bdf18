import { formatShortTime } from '@/common/dates/timeHelpers';
import { getYAxisMaxMin, type XAxisLabel } from '@/common/graphs/axes';
import type { GraphPoint } from '@/common/graphs/types';
import { EmptyGraph } from '@/feature/progress/graphs/components/EmptyGraph';
import { HEALTH_DATA_TYPE, type HealthDataType } from '@/feature/progress/healthSync/types';
import { LineChart } from '@/ui/charts/line/LineChart';

type Props = {
  title: string;
  graphType: HealthDataType;
  graphData: readonly GraphPoint[];
  /** The points of a second line, such as the lower values of a blood pressure. */
  graphDataAdditional?: readonly GraphPoint[];
  settings: {
    yAxisInterval: number;
    xAxisLabels: readonly XAxisLabel[];
    /** The number of days that the chart shows. */
    maxValue: number;
  };
  inProgress?: boolean;
};

const HOUR = 3600;

/** Formats the seconds of a night's sleep as hours and minutes. */
const toDuration = ({ marker, ...point }: GraphPoint): GraphPoint => ({
  ...point,
  marker: { ...marker, value: formatShortTime(point.y), units: '' },
});

/** A line chart of data from a phone or a watch. */
export const HealthGraphView = ({
  title,
  graphType,
  graphData,
  graphDataAdditional = [],
  settings,
  inProgress = false,
}: Props) => {
  if (!graphData.length) return inProgress ? null : <EmptyGraph />;
  const isSleep = graphType === HEALTH_DATA_TYPE.sleep;
  const { maxValue, ...axes } = settings;
  // Sleep is in seconds. Calculate the axis in hours, otherwise the margins around the line would be only a few seconds.
  const step = isSleep ? HOUR : 1;
  const points = [...graphData, ...graphDataAdditional].map(({ y }) => ({ y: y / step }));
  const { min, max } = getYAxisMaxMin(points);
  return (
    <LineChart
      {...axes}
      accessibilityLabel={title}
      additionalPoints={graphDataAdditional}
      days={{ min: 1, max: maxValue }}
      formatValue={isSleep ? formatShortTime : undefined}
      points={isSleep ? graphData.map(toDuration) : graphData}
      values={{ min: min * step, max: max * step }}
    />
  );
};
