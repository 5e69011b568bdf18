import { type PropsWithChildren, useEffect, useId, useRef, useState } from 'react';
import type { PerformanceMetricDestination } from '@/core/performanceMetrics/types';
import { renderProfiler } from '@/platform/performance/renderProfiler';

type Props = PropsWithChildren<{
  /** The screen to measure. Changes after the first render are ignored. */
  componentName: PerformanceMetricDestination;
  passName?: string;
  /** The id from `useResetFlow`. */
  componentInstanceId?: string;
}>;

/** Wraps the content of a screen and reports each render to the profiler. */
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
