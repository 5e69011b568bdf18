import { createAction } from '@/core/store/action';
import type { HealthDataState } from '@/feature/healthSync/types';

/** Lays what was saved of the health data over what there is. */
export const restoreHealthData = createAction('HEALTH_DATA_RESTORE', (restoreData: Partial<HealthDataState>) => ({
  payload: { restoreData },
}));

/** Reads what is new in Android's health store. */
export const startHCDataSync = createAction('HC_START_DATA_SYNC');
/** Connects the iPhone's health store when the watch has asked for it. */
export const checkWatchRequiredHKSync = createAction('HEALTH_DATA_CHECK_WATCH_REQUIRED_SYNC');
