import { useCallback, useEffect, useId } from 'react';
import { addResetFlowListener, type ResetFlow } from '@/core/performanceMetrics/performanceMetrics';
import type { PerformanceMetricDestination, PerformanceMetricSource } from '@/core/performanceMetrics/types';
import { type PressEvent, renderProfiler } from '@/platform/performance/renderProfiler';

type Start = { source: PerformanceMetricSource; uiEvent?: PressEvent };
const start = ({ source, uiEvent }: Start) => renderProfiler.start(source, uiEvent);

/** Returns the function that starts a measurement. Call it on a press, before opening the measured screen. */
export const useStartPerformanceMetric = () => start;

/**
 * Returns two values: `resetFlow` starts a new measurement when the user changes the content of an open screen. Pass
 * `componentInstanceId` to the screen's `PerformanceMetricsView`.
 */
export const useResetFlow = () => {
  const componentInstanceId = useId();
  const resetFlow: ResetFlow = useCallback(
    ({ source }) => renderProfiler.restart(source, componentInstanceId),
    [componentInstanceId],
  );
  return { resetFlow, componentInstanceId };
};

/** Like `useResetFlow`, but code outside of the screen can also start the measurement, with `resetFlowForDestination`. */
export const usePerformanceMetricsFlow = (destination: PerformanceMetricDestination) => {
  const flow = useResetFlow();
  const { resetFlow } = flow;
  useEffect(() => {
    const listening = addResetFlowListener(destination, resetFlow);
    return () => listening.remove();
  }, [destination, resetFlow]);
  return flow;
};
