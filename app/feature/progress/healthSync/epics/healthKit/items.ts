import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import type { UnitsRecord } from '@/common/units/types';
import { healthKitKmToMiles, isMetricDistance, METRIC_UNITS, meterToKM } from '@/common/units/units';
import { workoutStatus } from '@/common/workouts/types';
import { getCardioType, getExternalActivityTypeName } from '@/feature/progress/healthSync/epics/healthKit/activities';
import { convertToServerPercentageFormat } from '@/feature/progress/healthSync/syncWindows';
import {
  type GeneralEntry,
  HEALTH_DATA_SOURCE,
  type NewHealthItem,
  SLEEP_TYPE,
} from '@/feature/progress/healthSync/types';
import type { HealthKitKind, HealthKitSamples, HealthKitWorkout } from '@/platform/health/types';

/* Converts the data of the iPhone's health store to the server's format. */

const source = HEALTH_DATA_SOURCE.appleHealthKit;

const general = (
  userID: number,
  type: GeneralEntry['type'],
  date: string,
  data: GeneralEntry['data'],
): NewHealthItem => ({
  data: { type: 'GENERAL', params: { userID, type, date, source, data } },
});

type ToItems<Kind extends HealthKitKind> = (samples: HealthKitSamples[Kind][], userID: number) => NewHealthItem[];

export const toItems: { [Kind in Exclude<HealthKitKind, 'workout'>]: ToItems<Kind> } = {
  step: (samples, userID) =>
    samples.map(({ date, quantity }) => general(userID, 'step', getAPIFormattedDate(date), { steps: quantity })),
  restingHeartRate: (samples, userID) =>
    samples.map(({ date, quantity }) => ({
      measuredAt: convertToUtc(date),
      ...general(userID, 'restingHeartRate', getAPIFormattedDate(date), { restingHeartRate: quantity }),
    })),
  // Send the time of each blood pressure, because a day can have several of them.
  bloodPressure: (samples, userID) =>
    samples.map(({ date, systolic, diastolic }) => ({
      measuredAt: convertToUtc(date),
      ...general(userID, 'bloodPressure', date, { systolic, diastolic }),
    })),
  calorieOut: (samples, userID) =>
    samples.map(({ date, activeEnergy, restingEnergy }) =>
      general(userID, 'calorieOut', getAPIFormattedDate(date), { activeEnergy, restingEnergy }),
    ),
  sleep: (samples, userID) => {
    const data = samples.map((period) => ({ type: SLEEP_TYPE.asleep, ...period }));
    return data.length ? [{ data: { type: 'SLEEP', params: { userID, source, data } } }] : [];
  },
  bodyWeight: (samples, userID) =>
    samples.map(({ date, quantity }) => ({
      measuredAt: convertToUtc(date),
      data: {
        type: 'BODY_STATS',
        params: { userID, source, date, type: 'bodyWeight', unitWeight: 'kg', data: { bodyWeight: quantity } },
      },
    })),
  bodyFat: (samples, userID) =>
    samples.map(({ date, quantity }) => ({
      measuredAt: convertToUtc(date),
      data: {
        type: 'BODY_STATS',
        params: {
          userID,
          source,
          date: getAPIFormattedDate(date),
          type: 'bodyFat',
          data: { bodyFat: convertToServerPercentageFormat(quantity) },
        },
      },
    })),
};

/**
 * Returns all calories of a workout: the sum of its two parts, or `calories` if both parts are missing. If only one part is
 * missing, the total isn't known, and this returns `undefined`.
 */
const totalCalories = ({ activeCalories, basalCalories, calories }: HealthKitWorkout) => {
  if (activeCalories && basalCalories) return activeCalories + basalCalories;
  return activeCalories || basalCalories ? undefined : calories;
};

export const composeWorkoutQueueItem = (
  workout: HealthKitWorkout,
  userID: number,
  unitDistance: UnitsRecord['unitDistance'] = METRIC_UNITS.unitDistance,
): NewHealthItem => {
  const { uuid, activityType, startDate, endDate, duration, distance, activeCalories } = workout;
  const km = meterToKM(distance ?? 0);
  return {
    measuredAt: convertToUtc(startDate),
    data: {
      type: 'ACTIVITY',
      params: {
        userID,
        externalID: uuid,
        exerciseID: getCardioType(activityType),
        externalActivityType: getExternalActivityTypeName(activityType),
        externalType: 'healthKit',
        from: 'healthKit',
        status: workoutStatus.tracked,
        workDuration: duration,
        time: duration,
        date: getAPIFormattedDate(startDate),
        startTime: convertToUtc(startDate),
        endTime: convertToUtc(endDate),
        calories: totalCalories(workout),
        activeCalories,
        distance: isMetricDistance(unitDistance) ? km : healthKitKmToMiles(km),
        maxHeartRate: workout.maxHeartRate,
        avgHeartRate: workout.averageHeartRate,
        sourceIdentifier: workout.sourceIdentifier,
        unitDistance,
      },
    },
  };
};
