/*
 * Keeps the render profiler enabled while the app is mounted, and passes its reports to the store
 * and its errors to the crash log.
 */
import { type PropsWithChildren, useEffect } from 'react';
import type { Dispatch } from 'redux';
import { waitForRehydrate } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { logPerformanceMetrics } from '@/core/performanceMetrics/actions';
import { PERFORMANCE_METRICS_ENABLED } from '@/core/performanceMetrics/performanceMetrics';
import { renderProfiler } from '@/platform/performance/renderProfiler';

/** Wraps the app and dispatches an action for each report of the render profiler. */
export function AppPerformanceMetricsRoot({ children, dispatch }: PropsWithChildren<{ dispatch: Dispatch }>) {
  useEffect(() => {
    if (!PERFORMANCE_METRICS_ENABLED) return;
    // React runs the returned function as the cleanup, on unmount or when `dispatch` changes.
    // Effects of children run first, so a screen in the very first render reports before the
    // profiler is enabled.
    return renderProfiler.enable({
      onReport: (report) => dispatch(waitForRehydrate(logPerformanceMetrics(report))),
      onError: (error) => {
        crashLogger.log('Performance Metrics Error');
        crashLogger.recordError(error);
      },
    });
  }, [dispatch]);
  return children;
}
