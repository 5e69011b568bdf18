import { getHKWorkoutActivityType, HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { CardioTypes } from '@/common/workouts/cardioActivities';

/** Activities of the iPhone's health store that the app doesn't have, with the most similar type. */
const others: Record<number, [name: string, exerciseID?: number]> = {
  2: ['archery', CardioTypes.otherSports],
  7: ['bowling', CardioTypes.otherSports],
  8: ['boxing', CardioTypes.martialArts],
  9: ['climbing', CardioTypes.otherSports],
  12: ['curling', CardioTypes.otherSports],
  15: ['danceInspiredTraining', CardioTypes.dancing],
  17: ['equestrianSports', CardioTypes.otherSports],
  18: ['fencing', CardioTypes.martialArts],
  19: ['fishing'],
  26: ['hunting'],
  27: ['lacrosse', CardioTypes.otherSports],
  29: ['mindAndBody', CardioTypes.yoga],
  30: ['mixedMetabolicCardioTraining'],
  32: ['play'],
  33: ['preparationAndRecovery', CardioTypes.flexibility],
  34: ['racquetball', CardioTypes.squash],
  38: ['sailing', CardioTypes.otherSports],
  40: ['snowSports', CardioTypes.otherSports],
  49: ['trackAndField', CardioTypes.running],
  53: ['waterFitness', CardioTypes.fitnessClass],
  54: ['waterPolo', CardioTypes.otherSports],
  55: ['waterSports', CardioTypes.otherSports],
  56: ['wrestling', CardioTypes.martialArts],
  58: ['barre', CardioTypes.pilates],
  60: ['crossCountrySkiing', CardioTypes.skiing],
  65: ['kickboxing', CardioTypes.martialArts],
  68: ['stairs', CardioTypes.stair],
  69: ['stepTraining', CardioTypes.fitnessClass],
  70: ['wheelchairWalkPace'],
  71: ['wheelchairRunPace'],
  72: ['taiChi', CardioTypes.martialArts],
  74: ['handCycling', CardioTypes.cycling],
  75: ['discSports', CardioTypes.otherSports],
  76: ['fitnessGaming'],
  77: ['cardioDance', CardioTypes.dancing],
  78: ['socialDance', CardioTypes.dancing],
  80: ['cooldown', CardioTypes.flexibility],
  82: ['swimBikeRun'],
  84: ['underwaterDiving', CardioTypes.swimming],
};

/** Converts the health store's number of an activity to an id in `CardioTypes`. */
export const getCardioType = (activityType: number): number =>
  Object.values(CardioTypes).find((id) => getHKWorkoutActivityType(id) === activityType) ??
  others[activityType]?.[1] ??
  CardioTypes.general;

export const getExternalActivityTypeName = (activityType: number) =>
  Object.entries(HKWorkoutActivityTypes).find(([, type]) => type === activityType)?.[0] ??
  others[activityType]?.[0] ??
  'other';
