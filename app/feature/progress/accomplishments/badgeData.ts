import { CardioTypes } from '@/common/workouts/cardioActivities';
import { strings } from '@/core/strings/strings';
import {
  ACCOMP_TYPES,
  type AccomplishmentStat,
  type AccomplishmentType,
  type BadgeData,
  ICON_TYPE,
  type RecordKind,
  type StatKind,
} from '@/feature/progress/accomplishments/types';

const texts = strings.accomplishments.badges;

type Details = Omit<AccomplishmentStat, 'accomplishmentID' | 'type'>;
type With<Name extends keyof Details> = Details & Required<Pick<Details, Name>>;
const isPresent =
  <Name extends keyof Details>(name: Name) =>
  (stat: Details): stat is With<Name> =>
    stat[name] !== undefined;

export const isCardioMilestone = isPresent('milestone');
export const isGaoalHabit = isPresent('name');

const titled = (icon: BadgeData['icon'], title: string) => () => ({ icon, title });

export const badgesOfRecords: Record<RecordKind, (stat: Details) => BadgeData> = {
  maxWeight: titled(ICON_TYPE.heaviestRM, texts.maxWeight),
  maxLoad: titled(ICON_TYPE.maxTotalVolume, texts.maxLoad),
  maxReps: titled(ICON_TYPE.maxReps, texts.maxReps),
  maxSpeed: ({ exerciseID }) => ({ icon: ICON_TYPE.fastestRun, title: texts.maxSpeed(exerciseID) }),
  maxDistance: ({ exerciseID }) => ({ icon: ICON_TYPE.longestRun, title: texts.maxDistance(exerciseID) }),
  maxTime: titled(ICON_TYPE.longestTime, texts.longestTime),
  minTime: titled(ICON_TYPE.fastestTime, texts.fastestTime),
  maxLoadWeight: titled(ICON_TYPE.heaviestWeight, texts.maxWeight),
  maxLoadTime: titled(ICON_TYPE.longestTime, texts.longestTime),
  maxLoadTimeWeight: titled(ICON_TYPE.heaviestWeight, texts.maxHeld),
  oneRepMax: titled(ICON_TYPE.heaviest1RM, texts.oneRepMax),
  threeRepMax: titled(ICON_TYPE.heaviest3RM, texts.threeRepMax),
  fiveRepMax: titled(ICON_TYPE.heaviest5RM, texts.fiveRepMax),
  tenRepMax: titled(ICON_TYPE.heaviest10RM, texts.tenRepMax),
};

const buildCardioMilestoneData = (stat: Details): BadgeData => {
  const icon = ICON_TYPE.cardioMilestone;
  if (!isCardioMilestone(stat)) return { icon, itemID: CardioTypes.general };
  const { milestone, name, exerciseID } = stat;
  const { milestoneValue = 0, type } = milestone;
  return { icon, total: type === 'time' ? milestoneValue / 3600 : milestoneValue, title: name, itemID: exerciseID };
};

const badges: Record<StatKind, (stat: Details) => BadgeData> = {
  ...badgesOfRecords,
  weightGoal: titled(ICON_TYPE.goalWeight, texts.weightGoal),
  textGoal: ({ goalText = '' }) => ({ icon: ICON_TYPE.goalHit, title: goalText }),
  habit: (stat) => ({
    icon: ICON_TYPE.habitsStreaks,
    ...(isGaoalHabit(stat) && { title: stat.name, streak: stat.streak }),
  }),
  workoutMilestone: ({ totalFinished }) => ({ icon: ICON_TYPE.firstWorkout, total: totalFinished }),
  cardioMilestone: buildCardioMilestoneData,
};

/** Returns the picture, number and title of a badge. An unknown type gets the picture of a custom goal. */
export const buildAccomplishmentStatData = (recordKind: string, stat: Details): BadgeData =>
  badges[recordKind as StatKind]?.(stat) ?? { icon: ICON_TYPE.goalHit };

const TYPES: readonly string[] = Object.values(ACCOMP_TYPES);
/** Returns the type of an accomplishment. Every record without a type of its own is a personal best. */
export const typeOfStat = (recordKind: string) =>
  TYPES.includes(recordKind) ? (recordKind as AccomplishmentType) : ACCOMP_TYPES.BROKEN_RECORD;
