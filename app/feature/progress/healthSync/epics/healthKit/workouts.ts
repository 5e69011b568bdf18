import { defer, EMPTY, exhaustMap, filter, from, ignoreElements, map, mergeMap, tap } from 'rxjs';
import { groupSettingsDocument, updateGroupSettings } from '@/common/group/actions';
import * as User from '@/common/user/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  batchAddItemsQueue,
  setWorkoutsLastSyncDate,
  storeWorkoutToHK,
  syncHKWorkouts,
  updateHKWorkouts,
} from '@/feature/progress/healthSync/actions';
import { composeWorkoutQueueItem } from '@/feature/progress/healthSync/epics/healthKit/items';
import {
  getLocalHealthKitPermissionWithState,
  healthKitActivitySyncEnabled,
} from '@/feature/progress/healthSync/localPermissions';
import { getWorkoutsLastSyncDate } from '@/feature/progress/healthSync/selectors';
import { getLastSyncDateTime, getStartAndEndDateForWorkouts } from '@/feature/progress/healthSync/syncWindows';
import { system } from '@/platform/system/system';

const syncHKWorkoutsEpic: Epic = (actions, { getState }, { HealthKitManager }) =>
  actions.pipe(
    ofType(syncHKWorkouts),
    exhaustMap(() => {
      const state = getState();
      if (!healthKitActivitySyncEnabled(state)) return EMPTY;
      const userID = User.id(state, true);
      const { unitDistance } = User.settings(state);
      const { startDate, endDate } = getStartAndEndDateForWorkouts(getWorkoutsLastSyncDate(state));
      return defer(() => HealthKitManager.getWorkouts(startDate, endDate)).pipe(
        filter(({ successful, data }) => successful && data.length > 0),
        mergeMap(({ data }) => [
          batchAddItemsQueue(data.map((workout) => composeWorkoutQueueItem(workout, userID, unitDistance))),
          setWorkoutsLastSyncDate(getLastSyncDateTime()),
        ]),
        tap({ error: () => crashLogger.log('HealthKit Sync Workouts Error') }),
        catchFailure(),
      );
    }),
  );

const updateHKWorkoutsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateHKWorkouts),
    mergeMap(({ payload: { items } }) => {
      const state = getState();
      const userID = User.id(state, true);
      if (!userID || !healthKitActivitySyncEnabled(state)) return EMPTY;
      const { unitDistance } = User.settings(state);
      return from(getLocalHealthKitPermissionWithState(state)).pipe(
        filter(Boolean),
        map(() => batchAddItemsQueue(items.map((workout) => composeWorkoutQueueItem(workout, userID, unitDistance)))),
      );
    }),
  );

/** In seconds. The health store rejects workouts of this length or longer. */
const TOO_LONG = 345_600;

const storeWorkoutEpic: Epic = (actions, _store, { HealthKitManager }) =>
  actions.pipe(
    ofType(storeWorkoutToHK),
    filter(() => system.isIOS),
    mergeMap(({ payload: { startDate, endDate, duration, ...workout } }) => {
      if (!startDate || !endDate || !duration) return EMPTY;
      if (endDate - startDate >= TOO_LONG) {
        const limit = `exceed the maximum allowed duration (${TOO_LONG}). Recieved duration is ${duration}`;
        const dates = `startDate (${startDate}) and endDate (${endDate})`;
        crashLogger.recordError(new Error(`HealthKit duration limit is exceeded. ${dates} ${limit}`));
        return EMPTY;
      }
      return defer(() => HealthKitManager.storeWorkout({ ...workout, startDate, endDate, duration })).pipe(
        tap({ error: () => crashLogger.log('HealthKit Store Workout Error') }),
        catchFailure(),
        ignoreElements(),
      );
    }),
  );

/** Makes the iPhone's health store report new workouts only if the business has enabled it. */
const setHKWorkoutsSyncStateEpic: Epic = (actions, { getState }, { HealthKitManager }) =>
  actions.pipe(
    ofType(groupSettingsDocument, updateGroupSettings),
    mergeMap(() =>
      defer(() => HealthKitManager.setWorkoutSyncEnabled(healthKitActivitySyncEnabled(getState()))).pipe(
        catchFailure(),
      ),
    ),
    ignoreElements(),
  );

/** Reads workouts from the iPhone's health store. */
export const healthKitWorkoutEpics = combineEpics(syncHKWorkoutsEpic, updateHKWorkoutsEpic);
/**
 * Writes workouts to the iPhone's health store, and sets whether the store reports new ones. Both continue after the store was
 * disconnected.
 */
export const healthKitWorkoutStoreEpics = combineEpics(storeWorkoutEpic, setHKWorkoutsSyncStateEpic);
