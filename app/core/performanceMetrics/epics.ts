import { ignoreElements, map, tap } from 'rxjs';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { logPerformanceMetrics, logPerformancePersistMetrics } from '@/core/performanceMetrics/actions';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { performanceMonitor } from '@/platform/performance/performance';

/**
 * Measures how long it takes to restore the persisted state. The epics start immediately before that, so the time is
 * measured from their start.
 */
const measureRestoreEpic: Epic = (actions) => {
  const startedAt = performance.now();
  return actions.pipe(
    ofType(appRehydrateFinished),
    map(() => logPerformancePersistMetrics(performance.now() - startedAt)),
  );
};

const recordEpic: Epic = (actions) =>
  actions.pipe(
    ofType(logPerformanceMetrics, logPerformancePersistMetrics),
    tap(({ payload }) => {
      // An error of the performance monitor must not stop the epics.
      try {
        if ('timeTookToRehydrateMS' in payload) performanceMonitor.record('Restore', payload.timeTookToRehydrateMS);
        else {
          const { destinationScreen, timeToRenderMillis, source, renderPassName } = payload;
          performanceMonitor.record(destinationScreen, timeToRenderMillis, { source, renderPassName });
        }
      } catch {}
    }),
    ignoreElements(),
  );

export const performanceMetricsEpic = combineEpics(measureRestoreEpic, recordEpic);
