import { createAction } from '@/core/store/action';
import type { RenderReport } from '@/platform/performance/types';

/** How long it took from what the user did until the screen that it leads to could be used. */
export const logPerformanceMetrics = createAction<RenderReport>('LOG_PERFORMANCE_METRICS');
/** How long the stored state took to come back. */
export const logPerformancePersistMetrics = createAction(
  'LOG_PERFORMANCE_PERSIST_METRICS',
  (timeTookToRehydrateMS: number) => ({ payload: { timeTookToRehydrateMS } }),
);
