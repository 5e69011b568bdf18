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
      // From now on the store tells of what it gets, and not only after the next sign-in.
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

/** The watch has asked for health data before the phone's store was ever connected. It doesn't say whose wish that was. */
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

/** What the phone's store is observed for ends with a sign-out, and begins again with the same user. */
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

/** By what the store's bridge knows the data of an item. */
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

/** Of a sign-out, too: the phone still knows whose store it was, and the same user has it again after the next sign-in. */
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
 * The user's own wish lasts: neither the next look at the home nor the watch may connect the store again. The mark goes
 * first, or it would find its way back into the phone's setting.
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

/** What ends when the store is disconnected. */
export const healthKitSyncEpics = combineEpics(
  initialHKSyncEpic,
  reSyncHKSyncEpic,
  startHKSyncEpic,
  checkWatchRequiredHKSyncEpic,
  setHKUserPermissionAskedEpic,
);
export const healthKitConnectionEpics = combineEpics(markSavedDataAsSent, resetHealthKit, endHealthKitConnectionEpic);
