import type { PerformanceMetricDestination, PerformanceMetricSource } from '@/core/performanceMetrics/types';
import { renderProfiler } from '@/platform/performance/renderProfiler';

/* Measures how long users wait for a screen to open. Import it as `PerformanceMetrics`. */

export const PERFORMANCE_METRICS_ENABLED: boolean = true;

type Flow = { destination: PerformanceMetricDestination; source: PerformanceMetricSource };
export type ResetFlow = (flow: Flow) => void;

const listeners = new Map<PerformanceMetricDestination, Set<ResetFlow>>();

/** Registers the `resetFlow` of an open screen, so that code outside of the screen can start a new measurement. */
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

/** Starts a measurement from an epic, when something other than a press opens a screen. */
export const epicStartPerformanceMetric = ({ source }: { source: PerformanceMetricSource }) =>
  renderProfiler.start(source);

declare module '@/core/store/state' {
  interface Services {
    PerformanceMetrics: typeof import('@/core/performanceMetrics/performanceMetrics');
  }
}
