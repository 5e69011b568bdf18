import { CardioTypes } from '@/common/workouts/cardioActivities';

/** The numbers of activities in the iPhone's health data and on the watch. */
export const HKWorkoutActivityTypes = {
  americanFootball: 1,
  australianFootball: 3,
  badminton: 4,
  baseball: 5,
  basketball: 6,
  cricket: 10,
  crossTraining: 11,
  cycling: 13,
  dance: 14,
  elliptical: 16,
  functionalStrengthTraining: 20,
  golf: 21,
  gymnastics: 22,
  handball: 23,
  hiking: 24,
  hockey: 25,
  martialArts: 28,
  paddleSports: 31,
  rowing: 35,
  rugby: 36,
  running: 37,
  skatingSports: 39,
  soccer: 41,
  softball: 42,
  squash: 43,
  stairClimbing: 44,
  surfingSports: 45,
  swimming: 46,
  tableTennis: 47,
  tennis: 48,
  traditionalStrengthTraining: 50,
  volleyball: 51,
  walking: 52,
  yoga: 57,
  coreTraining: 59,
  downhillSkiing: 61,
  flexibility: 62,
  highIntensityIntervalTraining: 63,
  jumpRope: 64,
  pilates: 66,
  snowboarding: 67,
  mixedCardio: 73,
  pickleball: 79,
  other: 3000,
} as const;
type HealthActivity = keyof typeof HKWorkoutActivityTypes;

/** The names of activities in the iPhone's health data, if they differ from the app's names. */
const otherNames: Partial<Record<keyof typeof CardioTypes, HealthActivity>> = {
  stair: 'stairClimbing',
  skiing: 'downhillSkiing',
  paddling: 'paddleSports',
  crossFit: 'crossTraining',
  fitnessClass: 'mixedCardio',
  dancing: 'dance',
  hiit: 'highIntensityIntervalTraining',
  strengthTraining: 'traditionalStrengthTraining',
  skating: 'skatingSports',
  surfing: 'surfingSports',
};

/**
 * The number of an activity in the iPhone's health data. `exerciseID` is one of `CardioTypes` or the id of a trainer's own
 * exercise.
 */
export const getHKWorkoutActivityType = (exerciseID: number): number => {
  const names = Object.keys(CardioTypes) as (keyof typeof CardioTypes)[];
  const name = names.find((one) => CardioTypes[one] === exerciseID) ?? 'general';
  return HKWorkoutActivityTypes[otherNames[name] ?? (name as HealthActivity)] ?? HKWorkoutActivityTypes.other;
};
