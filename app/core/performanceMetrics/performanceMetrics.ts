import type { PerformanceMetricDestination, PerformanceMetricSource } from '@/core/performanceMetrics/types';
import { renderProfiler } from '@/platform/performance/renderProfiler';

/*
 * How long users wait for the screens that they open. Read as `PerformanceMetrics`.
 */

export const PERFORMANCE_METRICS_ENABLED: boolean = true;

type Flow = { destination: PerformanceMetricDestination; source: PerformanceMetricSource };
export type ResetFlow = (flow: Flow) => void;

const listeners = new Map<PerformanceMetricDestination, Set<ResetFlow>>();

/** An open screen is told here when something done elsewhere is about to draw it anew. */
export const addResetFlowListener = (destination: PerformanceMetricDestination, resetFlow: ResetFlow) => {
  const registered = listeners.get(destination) ?? new Set();
  listeners.set(destination, registered.add(resetFlow));
  return {
    remove: () => {
      registered.delete(resetFlow);
    },
  };
};

export const resetFlowForDestination: ResetFlow = (flow) => {
  for (const resetFlow of listeners.get(flow.destination) ?? []) resetFlow(flow);
};

/** For what leads to another screen without a press. */
export const epicStartPerformanceMetric = ({ source }: { source: PerformanceMetricSource }) =>
  renderProfiler.start(source);

declare module '@/core/store/state' {
  interface Services {
    PerformanceMetrics: typeof import('@/core/performanceMetrics/performanceMetrics');
  }
}
