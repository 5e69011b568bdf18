import type { HealthConnectType } from './types';

/** What the app asks Android's health store for. */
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
