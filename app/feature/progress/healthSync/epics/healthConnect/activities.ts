import { CardioTypes } from '@/common/workouts/cardioActivities';
import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';

type Activity = keyof typeof CardioTypes;

/** What Health Connect calls the activities that the app knows by another name. */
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

const toWords = (exerciseType: string) => exerciseType.toLowerCase().split('_');

/** "STRENGTH_TRAINING" is `strengthTraining` to the app. */
const toActivity = (exerciseType: string) =>
  toWords(exerciseType)
    .map((word, index) => (index ? capitalizeFirstLetter(word) : word))
    .join('');

/** One of `CardioTypes`. */
export const getCardioType = (exerciseType: string): number =>
  CardioTypes[names[exerciseType] ?? (toActivity(exerciseType) as Activity)] ?? CardioTypes.general;

/** "Running treadmill" */
export const getExternalActivityTypeName = (exerciseType: string) =>
  capitalizeFirstLetter(toWords(exerciseType).join(' '));
