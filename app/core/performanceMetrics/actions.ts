import { createAction } from '@/core/store/action';
import type { RenderReport } from '@/platform/performance/types';

/** Reports the time from the user's action until the opened screen could be used. */
export const logPerformanceMetrics = createAction<RenderReport>('LOG_PERFORMANCE_METRICS');
/** Reports how long it took to restore the persisted state. */
export const logPerformancePersistMetrics = createAction(
  'LOG_PERFORMANCE_PERSIST_METRICS',
  (timeTookToRehydrateMS: number) => ({ payload: { timeTookToRehydrateMS } }),
);
