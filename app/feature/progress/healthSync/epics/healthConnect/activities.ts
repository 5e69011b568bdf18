/*
 * Turns Health Connect's exercise types into an id from `CardioTypes` and a readable text. For the
 * id, the table of differing names comes first, then the type's own name in camel case, and at
 * last `general`, so that an unknown type still gets an id. The text is made from the original
 * words and ignores the table.
 */
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';

/**
 * With these keys as the table's value type, a misspelled activity fails to compile.
 */
type Activity = keyof typeof CardioTypes;

/** Activities for which Health Connect and this app use different names. */
const names: Record<string, Activity> = {
  BIKING: 'cycling',
  BIKING_STATIONARY: 'cycling',
  BOOT_CAMP: 'fitnessClass',
  BOXING: 'martialArts',
  CALISTHENICS: 'functionalStrengthTraining',
  EXERCISE_CLASS: 'fitnessClass',
  FENCING: 'martialArts',
  FOOTBALL_AMERICAN: 'americanFootball',
  FOOTBALL_AUSTRALIAN: 'australianFootball',
  FRISBEE_DISC: 'otherSports',
  GUIDED_BREATHING: 'yoga',
  HIGH_INTENSITY_INTERVAL_TRAINING: 'hiit',
  ICE_HOCKEY: 'hockey',
  ICE_SKATING: 'skating',
  PARAGLIDING: 'otherSports',
  RACQUETBALL: 'squash',
  ROCK_CLIMBING: 'otherSports',
  ROLLER_HOCKEY: 'hockey',
  ROWING_MACHINE: 'rowing',
  RUNNING_TREADMILL: 'running',
  SAILING: 'otherSports',
  SCUBA_DIVING: 'swimming',
  SNOWSHOEING: 'hiking',
  STAIR_CLIMBING: 'stair',
  STAIR_CLIMBING_MACHINE: 'stair',
  STRETCHING: 'flexibility',
  SWIMMING_OPEN_WATER: 'swimming',
  SWIMMING_POOL: 'swimming',
  WATER_POLO: 'otherSports',
  WEIGHTLIFTING: 'traditionalStrengthTraining',
};

/**
 * STAIR_CLIMBING gives "stair" and "climbing", which the callers join in camel case or with
 * spaces.
 */
const toWords = (exerciseType: string) => exerciseType.toLowerCase().split('_');

/** Converts a name such as "STRENGTH_TRAINING" to the app's `strengthTraining`. */
const toActivity = (exerciseType: string) =>
  toWords(exerciseType)
    .map((word, index) => (index ? capitalizeFirstLetter(word) : word))
    .join('');

/** Returns the id in `CardioTypes`. */
export const getCardioType = (exerciseType: string): number =>
  CardioTypes[names[exerciseType] ?? (toActivity(exerciseType) as Activity)] ?? CardioTypes.general;

/** Returns texts like "Running treadmill". */
export const getExternalActivityTypeName = (exerciseType: string) =>
  capitalizeFirstLetter(toWords(exerciseType).join(' '));
