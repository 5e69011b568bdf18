import { concat, defer, filter, from, ignoreElements, map, mergeMap, of, switchMap, take, tap } from 'rxjs';
import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { groupSettingsDocument } from '@/common/group/actions';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  checkDevicesConnectivity,
  checkWatchRequiredHKSync,
  disconnectHealthKit,
  endHealthKitConnection,
  healthDataItemAdded,
  healthKitPermission,
  initialHKSync,
  reHKSync,
  resetHealthDataQueue,
  resetWorkoutsLastSyncDate,
  startHKSync,
  syncHKBloodPressure,
  syncHKBodyFat,
  syncHKBodyWeight,
  syncHKEnergyBurned,
  syncHKRestingHeartRate,
  syncHKSleepAnalysis,
  syncHKStep,
  syncHKWorkouts,
} from '@/feature/progress/healthSync/actions';
import {
  getLocalHealthKitPermissionWithState,
  isHealthKitFree,
  setLocalHealthKitPermission,
} from '@/feature/progress/healthSync/localPermissions';
import { getHealthKitPermission } from '@/feature/progress/healthSync/selectors';
import { getStartAndEndDate } from '@/feature/progress/healthSync/syncWindows';
import { HEALTH_DATA_TYPE, type HealthQueueData, SYNC_STATUS } from '@/feature/progress/healthSync/types';
import { getSyncForWatchStatus, setSyncForWatchStatus } from '@/feature/progress/healthSync/watchSync';
import { loginSuccess } from '@/feature/signIn/login/actions';
import type { HealthKitKind } from '@/platform/health/types';
import { system } from '@/platform/system/system';

const initialHKSyncEpic: Epic = (actions, { getState }, { HealthKitManager }) =>
  actions.pipe(
    ofType(initialHKSync),
    mergeMap(({ payload }): Iterable<Action> => {
      const state = getState();
      void setLocalHealthKitPermission(state, true);
      if (User.isTrainer(state) || User.isBasicMember(state)) return [];
      const isNew = !getHealthKitPermission(state);
      // Make the health store report new data from now on. Otherwise it would begin only after the next sign-in.
      if (isNew) HealthKitManager.setUpBackgroundQueries().catch(() => undefined);
      const window = getStartAndEndDate();
      return [
        healthKitPermission(true),
        syncHKWorkouts(),
        syncHKStep(window),
        syncHKRestingHeartRate(window),
        syncHKBloodPressure(window),
        syncHKEnergyBurned(window),
        syncHKSleepAnalysis(window),
        syncHKBodyWeight(window),
        syncHKBodyFat(window),
        qlUsageThrowEvent(EVENT_ACTION.HEALTH_KIT_START_SYNC, payload),
        ...(isNew || !User.isSyncConnected(state) ? [checkDevicesConnectivity()] : []),
      ];
    }),
  );

const reSyncHKSyncEpic: Epic = (actions) =>
  actions.pipe(
    ofType(reHKSync),
    mergeMap(({ payload }) => [
      showInfo(strings.healthKit.syncingTitle, strings.healthKit.syncingMessage),
      initialHKSync(payload),
    ]),
  );

const startHKSyncEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(startHKSync),
    filter(() => system.isIOS && User.isSignedIn(getState()) && !User.isTrainer(getState())),
    mergeMap(({ payload }) =>
      from(getLocalHealthKitPermissionWithState(getState())).pipe(
        filter(Boolean),
        map(() => initialHKSync(payload)),
      ),
    ),
  );

/**
 * Connects the health store if the watch has asked for it, and nobody has connected the store on this phone. The watch doesn't
 * tell which user has asked.
 */
const checkWatchRequiredHKSyncEpic: Epic = (actions, { getState }, { HealthKitManager, SharedGroupPrefs }) =>
  actions.pipe(
    ofType(checkWatchRequiredHKSync),
    filter(() => system.isIOS && !User.isTrainer(getState()) && !User.isBasicMember(getState())),
    mergeMap(() => {
      const state = getState();
      const ask = () =>
        Promise.all([SharedGroupPrefs.getRequiredHealthKitSync(), isHealthKitFree(state), getSyncForWatchStatus()]);
      return defer(ask).pipe(
        filter(([isAsked, isFree, status]) => isAsked && isFree && status === SYNC_STATUS.notDetermined),
        mergeMap(async () => {
          await HealthKitManager.setUpBackgroundQueries();
          await setSyncForWatchStatus(SYNC_STATUS.synced);
        }),
        mergeMap(() => [healthKitPermission(true), initialHKSync({ source: 'connectScreen' })]),
        catchFailure(),
      );
    }),
  );

/**
 * Observes the health store again after a sign-in, because the sign-out has stopped that. Does nothing for a user who hasn't
 * connected the store.
 */
const setHKUserPermissionAskedEpic: Epic = (actions, { getState }, { HealthKitManager }) =>
  actions.pipe(
    ofType(loginSuccess),
    switchMap(() => actions.pipe(ofType(groupSettingsDocument), take(1))),
    mergeMap(() =>
      from(getLocalHealthKitPermissionWithState(getState())).pipe(
        filter(Boolean),
        mergeMap(async () => {
          await HealthKitManager.setUserPermissionAsked();
          await HealthKitManager.setUpBackgroundQueries();
        }),
        catchFailure(),
      ),
    ),
    ignoreElements(),
  );

/** Returns the type and the keys of an item's data, with which the iPhone's native module can mark the data as sent. */
const keysOf = ({ type, params }: HealthQueueData): [HealthKitKind, string[]] => {
  const toKey = (time: string) => getAPIFormattedDateTime(time, true);
  switch (type) {
    case 'SLEEP':
      return [HEALTH_DATA_TYPE.sleep, params.data.map(({ startTime, endTime }) => toKey(startTime) + toKey(endTime))];
    case 'ACTIVITY':
      return [HEALTH_DATA_TYPE.workout, [params.externalID]];
    default:
      return [params.type, [params.date]];
  }
};

const markSavedDataAsSent: Epic = (actions, _store, { HealthKitManager }) =>
  actions.pipe(
    ofType(healthDataItemAdded),
    filter(() => system.isIOS),
    tap(({ payload }) => {
      HealthKitManager.markSavedDataAsSent(...keysOf(payload.data)).catch(() => undefined);
    }),
    ignoreElements(),
  );

/**
 * Disconnects the iPhone's health store, also at a sign-out. The phone remembers the user who has connected the store, and
 * connects it again after that user's next sign-in.
 */
const resetHealthKit: Epic = (actions, _store, { HealthKitManager }) =>
  actions.pipe(
    ofType(disconnectHealthKit),
    mergeMap(() =>
      concat(
        of(resetHealthDataQueue(), resetWorkoutsLastSyncDate()),
        defer(() => HealthKitManager.clearHealthKitConnection()).pipe(catchFailure(), ignoreElements()),
      ),
    ),
  );

/**
 * Disconnects the iPhone's health store permanently: neither the home's next sync nor the watch may connect it again.
 * `healthKitPermission` is reset first, because otherwise it would be copied to the phone's setting again.
 */
const endHealthKitConnectionEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(endHealthKitConnection),
    mergeMap(() =>
      concat(
        of(healthKitPermission(false), disconnectHealthKit()),
        defer(() =>
          Promise.all([setLocalHealthKitPermission(getState(), false), setSyncForWatchStatus(SYNC_STATUS.synced)]),
        ).pipe(map(() => checkDevicesConnectivity())),
      ),
    ),
  );

/** The epics that are cancelled when the iPhone's health store is disconnected. */
export const healthKitSyncEpics = combineEpics(
  initialHKSyncEpic,
  reSyncHKSyncEpic,
  startHKSyncEpic,
  checkWatchRequiredHKSyncEpic,
  setHKUserPermissionAskedEpic,
);
export const healthKitConnectionEpics = combineEpics(markSavedDataAsSent, resetHealthKit, endHealthKitConnectionEpic);
