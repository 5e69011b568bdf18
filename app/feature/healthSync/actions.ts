import { createAction } from '@/core/store/action';
import type { HealthDataState, HealthDataType } from '@/feature/healthSync/types';

/** Lays what was saved of the health data over what there is. */
export const restoreHealthData = createAction('HEALTH_DATA_RESTORE', (restoreData: Partial<HealthDataState>) => ({
  payload: { restoreData },
}));

/** Reads what is new in Android's health store. */
export const startHCDataSync = createAction('HC_START_DATA_SYNC');
/** Connects the iPhone's health store when the watch has asked for it. */
export const checkWatchRequiredHKSync = createAction('HEALTH_DATA_CHECK_WATCH_REQUIRED_SYNC');

/** Leads a client who tracks meals there to the partner's app. */
export const redirectToFitbit = createAction('OPEN_FITBIT');
export const redirectToMFP = createAction('OPEN_MFP');

/** How connecting a partner's account has ended. */
export const connectAppSuccess = createAction('CONNECT_APP_SUCCESS', () => ({ payload: {} }));
export const connectAppCancel = createAction('CONNECT_APP_CANCEL', () => ({ payload: {} }));

export const openHealthDataGraph = createAction<HealthDataType>('OPEN_HEALTH_DATA_GRAPH');

/** Disconnects the iPhone's health store, and Android's. */
export const disconnectHealthKit = createAction('HEALTH_DATA_DISCONNECT_HEALTHKIT');
export const disconnectHC = createAction('HC_DISCONNECT');
