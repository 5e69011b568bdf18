import { concat, concatMap, defer, EMPTY, exhaustMap, filter, ignoreElements, map, mergeMap, tap } from 'rxjs';
import * as User from '@/common/user/selectors';
import { answerFailure, catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  batchAddItemsQueue,
  cleanupOldSyncedRecords,
  connectHC,
  deleteSyncedRecord,
  disconnectHC,
  healthDataItemAdded,
  openHCDataManagement,
  openHCSettings,
  requestHCPermissions,
  resetHealthDataQueue,
  setChangesToken,
  setLastSyncedHealthData,
  setRecordSent,
  setSyncedRecords,
  startHCBackgroundWorker,
  startHCDataSync,
  stopHCBackgroundWorker,
  syncBloodPressure,
  syncBodyFat,
  syncCaloriesBurned,
  syncChanges,
  syncExerciseSessions,
  syncRestingHeartRate,
  syncSleep,
  syncSteps,
  syncWeight,
} from '@/feature/progress/healthSync/actions';
import * as reader from '@/feature/progress/healthSync/epics/healthConnect/reader';
import { untilDisconnected } from '@/feature/progress/healthSync/epics/untilDisconnected';
import {
  healthConnectActivitySyncEnabled,
  setLocalHealthConnectPermission,
} from '@/feature/progress/healthSync/localPermissions';
import {
  getHealthConnectLastCleanupDate,
  getHealthConnectSyncedRecords,
  getQueueState,
} from '@/feature/progress/healthSync/selectors';
import type { SyncWindow } from '@/feature/progress/healthSync/types';
import { appState } from '@/platform/appState/appState';
import { backgroundTask } from '@/platform/backgroundTask/backgroundTask';
import { healthConnect } from '@/platform/health/healthConnect';
import { REQUEST_RECORD_TYPES } from '@/platform/health/recordTypes';
import { type HealthConnectType, SDK_STATUS, type SdkStatus } from '@/platform/health/types';
import { system } from '@/platform/system/system';

type Sync = typeof syncSteps;

/** The action that syncs the data of each permission. Permissions without an action only add details to other data. */
const syncs: Partial<Record<HealthConnectType, Sync>> = {
  Steps: syncSteps,
  Weight: syncWeight,
  RestingHeartRate: syncRestingHeartRate,
  BloodPressure: syncBloodPressure,
  BodyFat: syncBodyFat,
  SleepSession: syncSleep,
  TotalCaloriesBurned: syncCaloriesBurned,
  ExerciseSession: syncExerciseSessions,
};
const syncsOf = (permissions: { recordType: HealthConnectType }[]) =>
  permissions.flatMap(({ recordType }) => syncs[recordType] ?? []);

const MISSING: SdkStatus[] = [SDK_STATUS.SDK_UNAVAILABLE, SDK_STATUS.SDK_UNAVAILABLE_PROVIDER_UPDATE_REQUIRED];

const connectEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(connectHC),
    mergeMap(() =>
      defer(async () => {
        await setLocalHealthConnectPermission(getState(), true);
        if (!MISSING.includes(await healthConnect.checkAvailability())) return healthConnect.initialize();
        await healthConnect.redirectToPlayStore();
        return false;
      }).pipe(
        filter(Boolean),
        map(() => requestHCPermissions()),
        catchFailure(),
      ),
    ),
  );

/**
 * Requests the permissions for Android's health store. Disconnects the store if the user grants none that allows a sync,
 * because otherwise each visit to the home would request them again.
 */
const requestPermissionsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(requestHCPermissions),
    // Android can't show the dialog while the app is in the background, and would close the app.
    filter(() => appState.current !== 'background'),
    // Only one dialog for permissions can be open at a time.
    exhaustMap(() =>
      defer(() => healthConnect.requestPermissions(REQUEST_RECORD_TYPES)).pipe(
        map((granted) => (syncsOf(granted).length ? startHCDataSync(reader.SYNC_RANGE.ONE_WEEK) : disconnectHC())),
        answerFailure(() => [qlUsageThrowEvent(EVENT_ACTION.HEALTH_CONNECT_ISSUE)]),
      ),
    ),
  );

const startSyncEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(startHCDataSync),
    filter(() => system.isAndroid && User.isSignedIn(getState())),
    filter(() => !User.isTrainer(getState()) && !User.isBasicMember(getState())),
    mergeMap(({ payload: range }) =>
      defer(async () => {
        const isDisabled = await reader.isDisabled(User.id(getState(), true));
        return isDisabled ? undefined : healthConnect.grantedPermissions();
      }).pipe(
        mergeMap((granted): Action[] => {
          if (!granted) return [];
          const wanted = syncsOf(granted);
          if (!wanted.length) return [requestHCPermissions()];
          const state = getState();
          const window = reader.getSyncDates(range, state.healthData.lastSyncedAt);
          return [
            startHCBackgroundWorker(),
            // Gets a new token, so that the background task finds only changes after this sync.
            syncChanges({ permissions: granted.map(({ recordType }) => recordType), changeToken: '' }),
            ...wanted.map((sync) => sync(window)),
            ...(reader.shouldStartCleanup(getHealthConnectLastCleanupDate(state)) ? [cleanupOldSyncedRecords()] : []),
            setLastSyncedHealthData(new Date().toISOString()),
          ];
        }),
        catchFailure(),
      ),
    ),
  );

type Read = (
  window: SyncWindow,
  userID: number,
  synced: ReturnType<typeof getHealthConnectSyncedRecords>,
  state: RootState,
) => Promise<reader.Reading>;

/** Syncs one type of data. Runs one sync after another, because two at the same time would both treat a record as new. */
const syncWith =
  (asked: Sync, read: Read): Epic =>
  (actions, { getState }) =>
    actions.pipe(
      ofType(asked),
      concatMap(({ payload: window }) =>
        defer(() => {
          const state = getState();
          return read(window, User.id(state, true), getHealthConnectSyncedRecords(state), state);
        }).pipe(
          mergeMap(({ items, ids }): Action[] =>
            items.length ? [batchAddItemsQueue(items), ...(ids ? [setSyncedRecords(ids)] : [])] : [],
          ),
          catchFailure(),
        ),
      ),
    );

const readWorkouts: Read = async (window, userID, synced, state) =>
  healthConnectActivitySyncEnabled(state)
    ? reader.readExerciseSessions(window, userID, synced, User.settings(state).unitDistance)
    : { items: [] };

/**
 * Asks the health store for changes since the last check, and starts a sync if there are any. If the token of that check has
 * expired, the sync reads two weeks.
 */
const syncChangesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(syncChanges),
    mergeMap(({ payload: { permissions, changeToken } }) =>
      defer(() => healthConnect.readChanges(permissions, changeToken)).pipe(
        mergeMap(({ changesTokenExpired, hasChanged, nextChangesToken }): Action[] =>
          changesTokenExpired
            ? [setChangesToken(''), startHCDataSync(reader.SYNC_RANGE.TWO_WEEKS)]
            : [setChangesToken(nextChangesToken), ...(hasChanged ? [startHCDataSync()] : [])],
        ),
        catchFailure(),
      ),
    ),
  );

const trackSyncedRecordsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(healthDataItemAdded),
    mergeMap(({ payload: { externalID } }) => (system.isAndroid && externalID ? [setRecordSent(externalID)] : EMPTY)),
  );

/**
 * Disconnects the health store. Data that hasn't been sent is removed from the queue, and its records are forgotten, so that
 * the next connection reads them again.
 */
const disconnectHCEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(disconnectHC),
    mergeMap(() => {
      const unsent = getQueueState(getState()).flatMap(({ externalID }) => externalID || []);
      return concat(
        [stopHCBackgroundWorker(), ...unsent.map((id) => deleteSyncedRecord({ id })), resetHealthDataQueue()],
        defer(() => setLocalHealthConnectPermission(getState(), false)).pipe(
          tap(() => {
            healthConnect.revokePermissions().catch(() => undefined);
          }),
          map(() => setLastSyncedHealthData('')),
        ),
      );
    }),
  );

/**
 * Starts and stops the background task one after another. Otherwise it could keep running if the user connects and disconnects
 * quickly.
 */
const backgroundWorkerEpic: Epic = (actions) =>
  actions.pipe(
    ofType(startHCBackgroundWorker, stopHCBackgroundWorker),
    concatMap(({ type }) =>
      defer(() => (type === startHCBackgroundWorker.type ? backgroundTask.start() : backgroundTask.stop())).pipe(
        ignoreElements(),
        catchFailure(),
      ),
    ),
  );

const openPagesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openHCDataManagement, openHCSettings),
    tap(({ type }) =>
      type === openHCSettings.type ? healthConnect.openSettings() : healthConnect.openDataManagement(),
    ),
    ignoreElements(),
  );

const readingEpics = combineEpics(
  connectEpic,
  requestPermissionsEpic,
  startSyncEpic,
  syncWith(syncWeight, reader.readBodyWeight),
  syncWith(syncBodyFat, reader.readBodyFat),
  syncWith(syncSleep, reader.readSleepSessions),
  syncWith(syncSteps, reader.readSteps),
  syncWith(syncBloodPressure, reader.readBP),
  syncWith(syncRestingHeartRate, reader.readRHR),
  syncWith(syncCaloriesBurned, reader.readCaloriesBurned),
  syncWith(syncExerciseSessions, readWorkouts),
  syncChangesEpic,
);

/** Android's health store. */
export const healthConnectRootEpic = combineEpics(
  untilDisconnected(disconnectHC, readingEpics),
  disconnectHCEpic,
  backgroundWorkerEpic,
  openPagesEpic,
  trackSyncedRecordsEpic,
);
