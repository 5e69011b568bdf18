/** The system's cardio activities, with their ids in the exercise library. */
export const CardioTypes = {
  elliptical: 132,
  stair: 134,
  rowing: 135,
  walking: 136,
  running: 137,
  cycling: 243,
  /** Any other activity. */
  general: 327,
  swimming: 3008,
  hiking: 3009,
  jumpRope: 3010,
  americanFootball: 3011,
  australianFootball: 3012,
  badminton: 3013,
  basketball: 3014,
  baseball: 3015,
  cricket: 3016,
  hockey: 3017,
  rugby: 3018,
  skiing: 3019,
  snowboarding: 3020,
  squash: 3021,
  softball: 3022,
  soccer: 3023,
  tennis: 3024,
  tableTennis: 3025,
  yoga: 3026,
  volleyball: 3027,
  paddling: 3028,
  pilates: 3029,
  crossFit: 3030,
  fitnessClass: 3031,
  dancing: 3032,
  hiit: 3033,
  golf: 3034,
  martialArts: 3035,
  otherSports: 3036,
  pickleball: 3037,
  strengthTraining: 3038,
  functionalStrengthTraining: 3039,
  traditionalStrengthTraining: 3040,
  coreTraining: 3041,
  flexibility: 3042,
  skating: 3043,
  surfing: 3044,
  gymnastics: 3045,
  handball: 3046,
} as const;

const { cycling, elliptical, hiking, paddling, rowing, running, skating, skiing, snowboarding, swimming, walking } =
  CardioTypes;

const isOneOf =
  (ids: readonly number[]) =>
  (exerciseID = 0) =>
    ids.includes(exerciseID);

/** False for an exercise that a trainer has created. */
export const isSystemCardio = isOneOf(Object.values(CardioTypes));

/** Distances for rowing and swimming are in metres. */
export const isRowingOrSwimming = isOneOf([rowing, swimming]);

const hasDistance = isOneOf([
  cycling,
  elliptical,
  hiking,
  paddling,
  rowing,
  running,
  skating,
  skiing,
  snowboarding,
  swimming,
  walking,
]);
/** True if an activity is measured only by time. */
export const isTimeCardio = (exerciseID: number) => isSystemCardio(exerciseID) && !hasDistance(exerciseID);
