import { useMemo } from 'react';
import { daysBetween } from '@/common/dates/timeHelpers';
import { calculateYAxisInterval, generateXAxisLabel } from '@/common/graphs/axes';
import { HEALTH_DATA_UNIT } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { toDiastolicPoints, toPoints } from '@/feature/progress/graphs/points';
import { toGraphEntries } from '@/feature/progress/healthSync/graphEntries';
import { HEALTH_DATA_TYPE, type HealthDataType } from '@/feature/progress/healthSync/types';
import { isTablet } from '@/ui/screen/device';

const HOUR = 3600;

/** Returns the data of the open graph of health data. */
export const useHealthGraph = (type: HealthDataType) => {
  const { startDate = '', endDate = '', dataByDate } = useAppSelector(({ selectedGraph }) => selectedGraph);
  return useMemo(() => {
    const entries = startDate ? toGraphEntries(type, dataByDate, startDate, endDate) : [];
    const unit = HEALTH_DATA_UNIT[type];
    const graphData = toPoints(entries, startDate, unit);
    const additionalGraphData = toDiastolicPoints(entries, startDate, unit);
    const step = type === HEALTH_DATA_TYPE.sleep ? HOUR : 1;
    const values = [...graphData, ...additionalGraphData].map(({ y }) => ({ y: y / step }));
    return {
      entries,
      unit,
      graphData,
      additionalGraphData,
      settings: {
        yAxisInterval: calculateYAxisInterval(values) * step,
        xAxisLabels: startDate ? generateXAxisLabel(startDate, endDate, isTablet()) : [],
        maxValue: startDate ? daysBetween(startDate, endDate) + 1 : 1,
      },
    };
  }, [type, dataByDate, startDate, endDate]);
};
