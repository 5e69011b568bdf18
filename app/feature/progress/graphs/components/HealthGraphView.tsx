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
  /** A second line, such as the lower values of a blood pressure. */
  graphDataAdditional?: readonly GraphPoint[];
  settings: {
    yAxisInterval: number;
    xAxisLabels: readonly XAxisLabel[];
    /** How many days the chart shows. */
    maxValue: number;
  };
  inProgress?: boolean;
};

const HOUR = 3600;

/** Sleep is given in seconds, which nobody reads. */
const toDuration = ({ marker, ...point }: GraphPoint): GraphPoint => ({
  ...point,
  marker: { ...marker, value: formatShortTime(point.y), units: '' },
});

/** What a phone or a watch has recorded, as a line. */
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
  // Room around a night is an hour, not a second.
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
