import { formatShortTime, formatTime } from '@/common/dates/timeHelpers';
import type { UnitsRecord } from '@/common/units/types';
import { IMPERIAL_UNITS, shortText } from '@/common/units/units';
import { CardioTypes, isSystemCardio, isTimeCardio } from '@/common/workouts/cardioActivities';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { getBpm } from '@/common/workouts/heartZones';
import { type TargetDetail, type TargetType, TargetTypes } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

const {
  COMPLETE_WITH_NO_TARGET,
  DISTANCE_HEART_TYPE,
  DISTANCE_TYPE,
  NONE_TYPE,
  TEXT_TYPE,
  TIME_HEART_TYPE,
  TIME_TYPE,
} = TargetTypes;
const texts = strings.cardio;

/** Activities of which the clock tells little, so that everyone may say what to aim for. */
const VAGUE: readonly number[] = [CardioTypes.stair, CardioTypes.general];

type Activity = {
  exerciseID: number;
  /** It is part of an interval workout. */
  isInterval?: boolean;
  isTrainer?: boolean;
  /** Its day has passed: it can only have been done. */
  isScheduledPast?: boolean;
};
type Choice = { title: string; type: TargetType };

/** What can be chosen as the target of an activity. "None" comes last. */
export const getTargetDetailList = ({ exerciseID, isInterval, isTrainer, isScheduledPast }: Activity): Choice[] => {
  const isFree = isInterval || !isSystemCardio(exerciseID) || VAGUE.includes(exerciseID);
  const hasDistance = !isFree && !isTimeCardio(exerciseID);
  return [
    ...(hasDistance ? [{ title: texts.distance, type: DISTANCE_TYPE }] : []),
    { title: texts.time, type: TIME_TYPE },
    ...(isFree || (hasDistance && isTrainer) ? [{ title: texts.typeMyOwn, type: TEXT_TYPE }] : []),
    ...(isScheduledPast ? [{ title: texts.completeNoTarget, type: COMPLETE_WITH_NO_TARGET }] : []),
    { title: texts.none, type: NONE_TYPE },
  ];
};

type Target = {
  stats: TargetDetail;
  unitDistance: UnitsRecord['unitDistance'];
  exerciseID?: number;
  userAge?: number;
  /** Leaves out the activity's name. */
  shortTitle?: boolean;
};

const getTargetTitle = ({ stats, unitDistance, exerciseID = CardioTypes.general, shortTitle }: Target) => {
  const names = strings.cardioActivityTitleNames;
  const activity = shortTitle ? '' : `${names[exerciseID] ?? names[CardioTypes.general]} for `;
  switch (stats.type) {
    case DISTANCE_TYPE:
    case DISTANCE_HEART_TYPE: {
      const { distance } = cardioStats({ ...stats, exerciseID }, { unitDistance });
      if (!distance) return '';
      const unit = formatUnitsByExercise({ unitDistance }, exerciseID).unitDistance;
      const isOneMile = !shortTitle && distance === 1 && unit === shortText(IMPERIAL_UNITS.unitDistance);
      return `${activity}${distance} ${isOneMile ? 'mile' : unit}`;
    }
    case TIME_TYPE:
    case TIME_HEART_TYPE:
      return stats.time ? `${activity}${formatTime(stats.time)}` : '';
    case TEXT_TYPE:
      return stats.text ?? '';
    default:
      return '';
  }
};

/** What an activity is to reach: "Running for 5 km", with its heart rate or its seconds. The title can be empty. */
export const getTargetDetailData = ({ stats, unitDistance, userAge, ...rest }: Target) => {
  // The user may have changed to other units since the target was set.
  const title = getTargetTitle({ ...rest, stats, unitDistance: stats.distanceUnit ?? unitDistance });
  if (stats.type !== TIME_HEART_TYPE && stats.type !== DISTANCE_HEART_TYPE) return { title, targetTime: stats.time };
  return { title, zone: stats.zone ? getBpm(userAge, stats.zone) : undefined };
};

/** What an activity within an interval workout is to reach. How long it lasts is the workout's to say. */
export const getIntervalTargetTitle = ({ type, text, time, zone }: TargetDetail, userAge?: number) => {
  if (type === TIME_HEART_TYPE && zone) return getBpm(userAge, zone);
  return text || (time ? formatShortTime(time) : '');
};
