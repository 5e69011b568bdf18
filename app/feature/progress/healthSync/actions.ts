import { createAction } from '@/core/store/action';
import type {
  FinishedWorkout,
  GraphConfig,
  HealthDataState,
  HealthDataType,
  HealthDay,
  HealthQueueItem,
  ManualHealthEntry,
  MfpStatus,
  NewHealthItem,
  SyncedRecord,
  SyncWindow,
} from '@/feature/progress/healthSync/types';
import type { HealthConnectType, HealthKitSamples } from '@/platform/health/types';

// Actions for the queue of health data

/** Adds health data to the queue, which sends it to the server. */
export const batchAddItemsQueue = createAction<NewHealthItem[]>('HEALTH_DATA_BATCH_ADD_ITEMS');
export const addItemToHealthQueue = createAction<NewHealthItem>('HEALTH_DATA_ADD_ITEM');
/** Dispatched when the server has saved an item of the queue. */
export const healthDataItemAdded = createAction<HealthQueueItem>('HEALTH_DATA_ITEM_ADDED');

export const addItemToQueueStore = createAction('HEALTH_DATA_STORE_QUEUE_ADD_ITEM', (item: HealthQueueItem) => ({
  payload: { item },
}));
export const batchAddItemsToQueueStore = createAction(
  'HEALTH_DATA_STORE_QUEUE_BATCH_ADD_ITEMS',
  (items: HealthQueueItem[]) => ({ payload: { items } }),
);
export const removeItemToQueueStore = createAction('HEALTH_DATA_STORE_QUEUE_REMOVE_ITEM', (id: string) => ({
  payload: { id },
}));
/** Marks an item of the queue as being sent. */
export const addIDToProcessStore = createAction('HEALTH_DATA_STORE_PROCESS_ADD', (id: string) => ({ payload: { id } }));
export const resetHealthDataQueue = createAction('HEALTH_DATA_STORE_QUEUE_RESET');

/** Merges the health data that is stored on the device into the current state. */
export const restoreHealthData = createAction('HEALTH_DATA_RESTORE', (restoreData: Partial<HealthDataState>) => ({
  payload: { restoreData },
}));

export const isPairedWatch = createAction('HEALTH_DATA_PAIRED_WATCH', (isPaired: boolean) => ({
  payload: { isPaired },
}));

export const addManualHealthData = createAction<ManualHealthEntry>('HEALTH_DATA_ADD_MANUAL');

// The following actions connect and read Android's health store.

export const connectHC = createAction('HC_CONNECT');
export const requestHCPermissions = createAction('HC_REQUEST_PERMISSIONS');
/**
 * Reads new data from Android's health store. The payload is the number of days to go back, by default those since the last
 * sync.
 */
export const startHCDataSync = createAction<number | undefined>('HC_START_DATA_SYNC');
export const syncSteps = createAction<SyncWindow>('HC_SYNC_STEPS');
export const syncWeight = createAction<SyncWindow>('HC_SYNC_WEIGHT');
export const syncRestingHeartRate = createAction<SyncWindow>('HC_SYNC_RESTING_HEART_RATE');
export const syncBloodPressure = createAction<SyncWindow>('HC_SYNC_BLOOD_PRESSURE');
export const syncBodyFat = createAction<SyncWindow>('HC_SYNC_BODY_FAT');
export const syncCaloriesBurned = createAction<SyncWindow>('HC_SYNC_CALORIES_BURNED');
export const syncSleep = createAction<SyncWindow>('HC_SYNC_SLEEP');
export const syncExerciseSessions = createAction<SyncWindow>('HC_SYNC_EXERCISE_SESSIONS');
export const syncChanges = createAction<{ permissions: HealthConnectType[]; changeToken: string }>(
  'HC_SYNC_CHANGES_EPIC',
);
/** Starts a background task that regularly reads the health store, also while the app is closed. */
export const startHCBackgroundWorker = createAction('HC_START_BACKGROUND_WORKER');
export const stopHCBackgroundWorker = createAction('HC_STOP_BACKGROUND_WORKER');
export const openHCDataManagement = createAction('HC_OPEN_DATA_MANAGEMENT');
export const openHCSettings = createAction('HC_OPEN_SETTINGS');
/** Stores when the last sync began. An empty text means that Android's health store isn't connected. */
export const setLastSyncedHealthData = createAction('HEALTH_DATA_LAST_SYNC_DATE', (lastSyncedAt: string) => ({
  payload: { lastSyncedAt },
}));

// The following actions store which records of Android's health store have been read and sent.
export const setSyncedRecords = createAction<Record<string, SyncedRecord>>('healthConnect/setSyncedRecords');
export const setRecordSent = createAction<string>('healthConnect/setRecordSent');
export const deleteSyncedRecord = createAction<{ id: string }>('healthConnect/deleteSyncedRecord');
export const setChangesToken = createAction<string>('healthConnect/setChangesToken');
/** Removes records that are older than a month. */
export const cleanupOldSyncedRecords = createAction('healthConnect/cleanupOldSyncedRecords', () => ({
  payload: { now: new Date().toISOString() },
}));

// The following actions connect and read the iPhone's health store.

export const healthKitPermission = createAction('HEALTH_DATA_HK_PERMISSION', (permission: boolean) => ({
  payload: { permission },
}));
/** Connects the iPhone's health store, and reads the last two weeks. */
export const initialHKSync = createAction<{ source: string }>('HEALTH_DATA_INITIAL_HK_SYNC');
/** Connects the iPhone's health store again, reads the last two weeks, and shows a message. */
export const reHKSync = createAction<{ source: string }>('HEALTH_DATA_RE_HK_SYNC');
export const syncHKStep = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_STEP');
export const syncHKRestingHeartRate = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_RESTING_HEART_RATE');
export const syncHKBloodPressure = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_BLOOD_PRESSURE');
export const syncHKEnergyBurned = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_ENERGY_BURNED');
export const syncHKSleepAnalysis = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_SLEEP_ANALYSIS');
export const syncHKBodyWeight = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_BODY_WEIGHT');
export const syncHKBodyFat = createAction<SyncWindow>('HEALTH_DATA_SYNC_HK_BODY_FAT');
export const syncHKWorkouts = createAction('HEALTH_DATA_SYNC_HK_WORKOUTS');

/** New samples of one type in the iPhone's health store. */
type Delivered<Kind extends keyof HealthKitSamples> = { items: HealthKitSamples[Kind][] };
export const updateHKStep = createAction<Delivered<'step'>>('HEALTH_DATA_UPDATE_HK_STEP');
export const updateHKRestingHeartRate = createAction<Delivered<'restingHeartRate'>>(
  'HEALTH_DATA_UPDATE_HK_RESTING_HEART_RATE',
);
export const updateHKBloodPressure = createAction<Delivered<'bloodPressure'>>('HEALTH_DATA_UPDATE_HK_BLOOD_PRESSURE');
export const updateHKEnergyBurned = createAction<Delivered<'calorieOut'>>('HEALTH_DATA_UPDATE_HK_ENERGY_BURNED');
export const updateHKSleepAnalysis = createAction<Delivered<'sleep'>>('HEALTH_DATA_UPDATE_HK_SLEEP_ANALYSIS');
export const updateHKBodyWeight = createAction<Delivered<'bodyWeight'>>('HEALTH_DATA_UPDATE_HK_BODY_WEIGHT');
export const updateHKBodyFat = createAction<Delivered<'bodyFat'>>('HEALTH_DATA_UPDATE_HK_BODY_FAT');
export const updateHKWorkouts = createAction<Delivered<'workout'>>('HEALTH_DATA_UPDATE_HK_WORKOUTS');

export const setWorkoutsLastSyncDate = createAction('HEALTH_DATA_WORKOUTS_LAST_SYNC_DATE', (lastSyncedAt: string) => ({
  payload: { lastSyncedAt },
}));
export const resetWorkoutsLastSyncDate = createAction('HEALTH_DATA_WORKOUTS_RESET_LAST_SYNC_DATE');

/** Connects the iPhone's health store if the watch has requested it. */
export const checkWatchRequiredHKSync = createAction('HEALTH_DATA_CHECK_WATCH_REQUIRED_SYNC');

/** The following actions open the app of Fitbit or MyFitnessPal, for a client who logs meals there. */
export const redirectToFitbit = createAction('OPEN_FITBIT');
export const redirectToMFP = createAction('OPEN_MFP');

/** Dispatched when the user has connected an account of another company, such as Fitbit. */
export const connectAppSuccess = createAction('CONNECT_APP_SUCCESS', () => ({ payload: {} }));
/** Dispatched when an account of another company, such as Fitbit, could not be connected. */
export const connectAppCancel = createAction('CONNECT_APP_CANCEL', () => ({ payload: {} }));

export const openHealthDataGraph = createAction<HealthDataType>('OPEN_HEALTH_DATA_GRAPH');

/** Loads the days of the open graph, up to `endDate`. */
export const getHealthDataByGraphTypeAndEndDate = createAction(
  'HEALTH_DATA_GET_BY_GRAPH_TYPE_AND_END_DATE',
  (type: HealthDataType, endDate: string) => ({ payload: { type, endDate } }),
);

// The following actions change the graph of health data in the store.
export const setGraphConfig = createAction<GraphConfig>('GRAPH_SET_CONFIG');
/**
 * Adds loaded days to the graph, or replaces them. Removes the other days in the date range `window`, because their data was
 * deleted on the server.
 */
export const updateGraphData = createAction(
  'GRAPH_UPDATE_DATA',
  (data: Record<string, HealthDay>, window?: SyncWindow) => ({ payload: { data, window } }),
);
export const graphLoadFailed = createAction('GRAPH_LOAD_FAILED');
export const setGraphProgress = createAction('GRAPH_PROGRESS', (inProgress: boolean) => ({ payload: { inProgress } }));
export const setGraphIsTracked = createAction('GRAPH_ADDONS_IS_TRACKED', (isTracked: boolean) => ({
  payload: { isTracked },
}));
/** Resets the graph to the days that are already loaded for this user and type. */
export const resetGraph = createAction('GRAPH_RESET', (userID: number, type: HealthDataType) => ({
  payload: { key: `${userID}/${type}` },
}));

/** Disconnects the iPhone's health store until the same user's next sign-in. */
export const disconnectHealthKit = createAction('HEALTH_DATA_DISCONNECT_HEALTHKIT');
/** Disconnects the iPhone's health store permanently, when the user asks for it. */
export const endHealthKitConnection = createAction('HEALTH_DATA_END_HEALTHKIT_CONNECTION');
export const disconnectHC = createAction('HC_DISCONNECT');

/**
 * Writes a finished workout to the iPhone's health store. Workouts that the watch has recorded are skipped, because the watch
 * writes them itself.
 */
export const storeWorkoutToHK = createAction<FinishedWorkout>('STORE_WORKOUT_TO_HK');

/** Tells the server whether a watch is paired, and whether the phone's health store is connected. */
export const checkDevicesConnectivity = createAction('HEALTH_DATA_CHECK_DEVICES_CONNECTIVITY');
/** Opens the offer for the paid version of MyFitnessPal if the user may have it. */
export const openMFPUpsellNotificationLink = createAction('OPEN_MFP_UPSELL_NOTIFICATION_LINK');
/** Opens the offer for the paid version of MyFitnessPal without checking whether the user may have it. */
export const openMFPUpsellLink = createAction('OPEN_MFP_UPSELL_LINK');

/** Reads new data from the iPhone's health store. `source` names the caller. */
export const startHKSync = createAction<{ source: string }>('HEALTH_DATA_START_HK_SYNC');

// Actions for partners: other companies whose devices and apps record health data. The server collects this data.

/** Opens the web page on which the user connects a Fitbit account. */
export const openFitbitConnectWebView = createAction('OPEN_FITBIT_CONNECT_WEBVIEW');
export const openMFPConnectWebView = createAction('OPEN_MFP_CONNECT_WEBVIEW');

const keepLastSync = (lastSyncedAt: string) => ({ payload: { lastSyncedAt } });

export const syncWithings = createAction('SYNC_WITHINGS');
export const getWithingsLastSyncedDate = createAction('GET_WITHINGS_LAST_SYNCED_DATE');
/** Opens the web page of Withings that connects (`link`) or disconnects (`unlink`) the user's account. */
export const openWithingsPage = createAction<'link' | 'unlink'>('OPEN_WITHINGS_PAGE');
/** Disconnects the Withings account after the user has confirmed it. */
export const disconnectWithings = createAction('DISCONNECT_WITHINGS');
export const storeGetWithingsSyncedDate = createAction('STORE_GET_WITHINGS_SYNCED_DATE', keepLastSync);

export const syncFitbit = createAction('SYNC_FITBIT');
export const getFitbitLastSyncedDate = createAction('GET_FITBIT_LAST_SYNCED_DATE');
export const storeGetFitbitSyncedDate = createAction('STORE_GET_FITBIT_SYNCED_DATE', keepLastSync);
export const openFitbitConnectionScreen = createAction('OPEN_FITBIT_CONNECTION_SCREEN');
/** Checks whether the home should ask the user to connect Fitbit again. */
export const getFitbitBannerInfo = createAction('GET_FITBIT_BANNER_INFO');
export const dismissFitbitBanner = createAction('DISMISS_FITBIT_BANNER');
export const saveFitbitBannerInfo = createAction('SAVE_FITBIT_BANNER_INFO', (displayFitbitBanner: boolean) => ({
  payload: { displayFitbitBanner },
}));

export const syncGarmin = createAction('SYNC_GARMIN');
export const infoGarmin = createAction('INFO_GARMIN');
export const connectGarmin = createAction('CONNECT_GARMIN');
export const disconnectGarmin = createAction('DISCONNECT_GARMIN');
export const storeInfoGarmin = createAction('STORE_INFO_GARMIN', keepLastSync);

export const syncMfp = createAction('SYNC_MFP');
export const mfpGetStatus = createAction('MFP_GET_STATUS');
export const mfpGetHealthStatus = createAction('MFP_GET_HEALTH_STATUS');
export const enableMfpDiaryShare = createAction('ENABLE_MFP_DIARY_SHARE', (diaryShare: boolean) => ({
  payload: { diaryShare },
}));
export const storeMfpStatus = createAction(
  'STORE_MFP_STATUS',
  ({ connected, diaryShare, lastSyncedAt }: MfpStatus) => ({ payload: { connected, diaryShare, lastSyncedAt } }),
);
export const changeMfpDiaryShare = createAction('CHANGE_MFP_DIARY_SHARE', (diaryShare: boolean) => ({
  payload: { diaryShare },
}));
export const storeMfpEnableInProgress = createAction('STORE_MFP_ENABLE_IN_PROGRESS', (isEnableInProgress: boolean) => ({
  payload: { isEnableInProgress },
}));
/** Stores that the server can't read the user's food diary in MyFitnessPal any more. */
export const storeMfpSyncError = createAction('STORE_MFP_SYNC_ERROR');
export const storeMfpHealthStatus = createAction('STORE_MFP_HEALTH_STATUS', (isHealthy: boolean) => ({
  payload: { isHealthy },
}));
