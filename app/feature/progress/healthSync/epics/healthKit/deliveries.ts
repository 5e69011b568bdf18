import { Observable } from 'rxjs';
import type { Action } from '@/core/store/action';
import type { Epic } from '@/core/store/epics';
import {
  updateHKBloodPressure,
  updateHKBodyFat,
  updateHKBodyWeight,
  updateHKEnergyBurned,
  updateHKRestingHeartRate,
  updateHKSleepAnalysis,
  updateHKStep,
  updateHKWorkouts,
} from '@/feature/progress/healthSync/actions';
import type { HealthKitKind, HealthKitSamples } from '@/platform/health/types';

const updates: { [Kind in HealthKitKind]: (delivery: { items: HealthKitSamples[Kind][] }) => Action } = {
  step: updateHKStep,
  restingHeartRate: updateHKRestingHeartRate,
  bloodPressure: updateHKBloodPressure,
  calorieOut: updateHKEnergyBurned,
  sleep: updateHKSleepAnalysis,
  bodyWeight: updateHKBodyWeight,
  bodyFat: updateHKBodyFat,
  workout: updateHKWorkouts,
};

/** Emits the new data that the iPhone's health store reports, also if the phone has started the app for it. */
export const deliveriesEpic: Epic = (_actions, _store, { HealthKitManager }) =>
  new Observable<Action>((subscriber) =>
    HealthKitManager.listen(({ kind, items }) => subscriber.next(updates[kind]({ items } as never))),
  );
