import { useCallback, useEffect, useId } from 'react';
import { addResetFlowListener, type ResetFlow } from '@/core/performanceMetrics/performanceMetrics';
import type { PerformanceMetricDestination, PerformanceMetricSource } from '@/core/performanceMetrics/types';
import { type PressEvent, renderProfiler } from '@/platform/performance/renderProfiler';

type Start = { source: PerformanceMetricSource; uiEvent?: PressEvent };
const start = ({ source, uiEvent }: Start) => renderProfiler.start(source, uiEvent);

/** Gives what a press that leads to a measured screen calls before it navigates. */
export const useStartPerformanceMetric = () => start;

/** For a measured screen that stays open while the user changes what it shows: it hands the id to its measured view. */
export const useResetFlow = () => {
  const componentInstanceId = useId();
  const resetFlow: ResetFlow = useCallback(
    ({ source }) => renderProfiler.restart(source, componentInstanceId),
    [componentInstanceId],
  );
  return { resetFlow, componentInstanceId };
};

/** The same for a screen that is also drawn anew by what is done elsewhere. */
export const usePerformanceMetricsFlow = (destination: PerformanceMetricDestination) => {
  const flow = useResetFlow();
  const { resetFlow } = flow;
  useEffect(() => {
    const listening = addResetFlowListener(destination, resetFlow);
    return () => listening.remove();
  }, [destination, resetFlow]);
  return flow;
};
