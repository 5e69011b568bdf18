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

/** Activities for which clients can also enter a target as text, because a time says little about the effort. */
const VAGUE: readonly number[] = [CardioTypes.stair, CardioTypes.general];

type Activity = {
  exerciseID: number;
  /** True if the activity is part of an interval workout. */
  isInterval?: boolean;
  isTrainer?: boolean;
  /** True if the activity was scheduled for a past day. It can still be marked as completed. */
  isScheduledPast?: boolean;
};
type Choice = { title: string; type: TargetType };

/** The types of target that can be selected for an activity. "None" is last. */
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
  /** True to leave out the name of the activity. */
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

/** An activity's target as text, such as "Running for 5 km", with its heart rate zone or its time. The title can be empty. */
export const getTargetDetailData = ({ stats, unitDistance, userAge, ...rest }: Target) => {
  // Show the target in the unit in which it was set, since the user may have changed the units.
  const title = getTargetTitle({ ...rest, stats, unitDistance: stats.distanceUnit ?? unitDistance });
  if (stats.type !== TIME_HEART_TYPE && stats.type !== DISTANCE_HEART_TYPE) return { title, targetTime: stats.time };
  return { title, zone: stats.zone ? getBpm(userAge, stats.zone) : undefined };
};

/** The target of an activity in an interval workout. The activity's duration belongs to the workout, not to the target. */
export const getIntervalTargetTitle = ({ type, text, time, zone }: TargetDetail, userAge?: number) => {
  if (type === TIME_HEART_TYPE && zone) return getBpm(userAge, zone);
  return text || (time ? formatShortTime(time) : '');
};
