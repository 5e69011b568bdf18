import { createAction } from '@/core/store/action';
import type {
  FinishedWorkout,
  GraphConfig,
  HealthDataState,
  HealthDataType,
  HealthDay,
} from '@/feature/progress/healthSync/types';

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

// What the graph of health data shows
export const setGraphConfig = createAction<GraphConfig>('GRAPH_SET_CONFIG');
/** Adds days, and takes over those that have changed. */
export const updateGraphData = createAction('GRAPH_UPDATE_DATA', (data: Record<string, HealthDay>) => ({
  payload: { data },
}));
export const setGraphProgress = createAction('GRAPH_PROGRESS', (inProgress: boolean) => ({ payload: { inProgress } }));
export const setGraphIsTracked = createAction('GRAPH_ADDONS_IS_TRACKED', (isTracked: boolean) => ({
  payload: { isTracked },
}));
export const resetGraph = createAction('GRAPH_RESET');

/** Disconnects the iPhone's health store, and Android's. */
export const disconnectHealthKit = createAction('HEALTH_DATA_DISCONNECT_HEALTHKIT');
export const disconnectHC = createAction('HC_DISCONNECT');

/** Writes a finished workout to the iPhone's health store, unless the watch has followed it and does so itself. */
export const storeWorkoutToHK = createAction<FinishedWorkout>('STORE_WORKOUT_TO_HK');

/** Finds out whether a watch is paired and the phone's health store connected. */
export const checkDevicesConnectivity = createAction('HEALTH_DATA_CHECK_DEVICES_CONNECTIVITY');
/** The partner's food diary can't be read any more. */
export const storeMfpSyncError = createAction('STORE_MFP_SYNC_ERROR');
/** Offers the partner's paid version, to those who may have it. */
export const openMFPUpsellNotificationLink = createAction('OPEN_MFP_UPSELL_NOTIFICATION_LINK');
/** Opens the offer, for whom it is already known that they may have it. */
export const openMFPUpsellLink = createAction('OPEN_MFP_UPSELL_LINK');

/** Reads what is new in the iPhone's health store. `source` says who asks. */
export const startHKSync = createAction<{ source: string }>('HEALTH_DATA_START_HK_SYNC');
