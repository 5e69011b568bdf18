import { useCallback, useEffect, useId } from 'react';
import { addResetFlowListener, type ResetFlow } from '@/core/performanceMetrics/performanceMetrics';
import type { PerformanceMetricDestination, PerformanceMetricSource } from '@/core/performanceMetrics/types';
import { type PressEvent, renderProfiler } from '@/platform/performance/renderProfiler';

type Start = { source: PerformanceMetricSource; uiEvent?: PressEvent };
const start = ({ source, uiEvent }: Start) => renderProfiler.start(source, uiEvent);

/** Returns the function that starts a measurement. Call it on a press, before opening the measured screen. */
export const useStartPerformanceMetric = () => start;

/** For a measured screen that stays open while the user changes its content. Pass the id to its `PerformanceMetricsView`. */
export const useResetFlow = () => {
  const componentInstanceId = useId();
  const resetFlow: ResetFlow = useCallback(
    ({ source }) => renderProfiler.restart(source, componentInstanceId),
    [componentInstanceId],
  );
  return { resetFlow, componentInstanceId };
};

/** The same for a screen whose content can also change because of an action elsewhere. */
export const usePerformanceMetricsFlow = (destination: PerformanceMetricDestination) => {
  const flow = useResetFlow();
  const { resetFlow } = flow;
  useEffect(() => {
    const listening = addResetFlowListener(destination, resetFlow);
    return () => listening.remove();
  }, [destination, resetFlow]);
  return flow;
};
