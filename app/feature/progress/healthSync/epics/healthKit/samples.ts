import { defer, filter, from, map, mergeMap, tap } from 'rxjs';
import * as User from '@/common/user/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import * as all from '@/feature/progress/healthSync/actions';
import { toItems } from '@/feature/progress/healthSync/epics/healthKit/items';
import { getLocalHealthKitPermissionWithState } from '@/feature/progress/healthSync/localPermissions';
import type { NewHealthItem } from '@/feature/progress/healthSync/types';

const { addItemToHealthQueue, batchAddItemsQueue } = all;

/**
 * For each type of data: its name, the method that reads a time range, the action that starts this, the action with newly
 * reported data, and the name in the log.
 */
const kinds = [
  ['step', 'getStep', all.syncHKStep, all.updateHKStep, 'Steps'],
  [
    'restingHeartRate',
    'getRestingHeartRate',
    all.syncHKRestingHeartRate,
    all.updateHKRestingHeartRate,
    'Resting Heart Rate',
  ],
  ['bloodPressure', 'getBloodPressure', all.syncHKBloodPressure, all.updateHKBloodPressure, 'Blood Pressure'],
  ['calorieOut', 'getEnergyBurned', all.syncHKEnergyBurned, all.updateHKEnergyBurned, 'Energy Burned'],
  ['sleep', 'getSleepAnalysis', all.syncHKSleepAnalysis, all.updateHKSleepAnalysis, 'Sleep'],
  ['bodyWeight', 'getBodyWeight', all.syncHKBodyWeight, all.updateHKBodyWeight, 'Body Weight'],
  ['bodyFat', 'getBodyFat', all.syncHKBodyFat, all.updateHKBodyFat, 'Body Fat'],
] as const;

// `never` is needed because the compiler can't check that `samples` belong to this `kind`.
const itemsOf = (kind: (typeof kinds)[number][0], samples: readonly unknown[], userID: number) =>
  toItems[kind](samples as never[], userID);

const handOver = (items: NewHealthItem[]) =>
  items.length === 1 ? addItemToHealthQueue(items[0]) : batchAddItemsQueue(items);

const syncEpics = kinds.map(
  ([kind, read, asked, , name]): Epic =>
    (actions, { getState }, { HealthKitManager }) =>
      actions.pipe(
        ofType(asked),
        mergeMap(({ payload: { startDate, endDate } }) => {
          // The phone's data belongs to the signed-in user, no matter which client is selected.
          const userID = User.id(getState(), true);
          return defer(() => HealthKitManager[read](startDate, endDate)).pipe(
            filter(({ successful, data }) => successful && data.length > 0),
            map(({ data }) => handOver(itemsOf(kind, data, userID))),
            tap({ error: () => crashLogger.log(`HealthKit Init Sync ${name} Error`) }),
            catchFailure(),
          );
        }),
      ),
);

const updateEpics = kinds.map(
  ([kind, , , updated]): Epic =>
    (actions, { getState }) =>
      actions.pipe(
        ofType(updated),
        mergeMap(({ payload: { items } }) => {
          const state = getState();
          const userID = User.id(state, true);
          return from(getLocalHealthKitPermissionWithState(state)).pipe(
            filter((isGranted) => isGranted && userID > 0 && items.length > 0),
            map(() => handOver(itemsOf(kind, items, userID))),
          );
        }),
      ),
);

/** Reads all data of the iPhone's health store except workouts, for a time range or when the store reports it. */
export const healthKitSampleEpics = combineEpics(...syncEpics, ...updateEpics);
