import { type PropsWithChildren, useEffect, useId, useRef, useState } from 'react';
import type { PerformanceMetricDestination } from '@/core/performanceMetrics/types';
import { renderProfiler } from '@/platform/performance/renderProfiler';

type Props = PropsWithChildren<{
  /** Counts as it is at first. */
  componentName: PerformanceMetricDestination;
  passName?: string;
  /** Of `useResetFlow`. */
  componentInstanceId?: string;
}>;

/** Lies around the content of a screen, and tells the profiler when it has been drawn. */
export function PerformanceMetricsView({ children, componentName, passName = 'interactive', ...rest }: Props) {
  const [screen] = useState(componentName);
  const ownId = useId();
  const instanceId = rest.componentInstanceId ?? ownId;
  const isDrawn = useRef(false);

  useEffect(() => {
    renderProfiler.rendered(screen, passName, instanceId, !isDrawn.current);
    isDrawn.current = true;
  });
  return children;
}
