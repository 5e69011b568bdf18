import type { HealthConnectType } from './types';

/** The record types that the app reads from Health Connect. */
export const REQUEST_RECORD_TYPES: readonly HealthConnectType[] = [
  'Steps',
  'Weight',
  'RestingHeartRate',
  'BloodPressure',
  'BodyFat',
  'ActiveCaloriesBurned',
  'TotalCaloriesBurned',
  'SleepSession',
  'ExerciseSession',
  'Distance',
  'HeartRate',
];
