import type { UnitsRecord } from '@/common/units/types';
import { METRIC_UNITS } from '@/common/units/units';
import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { strings } from '@/core/strings/strings';
import { badgesOfRecords } from '@/feature/progress/accomplishments/badgeData';
import {
  ACCOMP_TYPES,
  type AccomplishmentRecord,
  type FormattedAccomplishment,
  ICON_TYPE,
} from '@/feature/progress/accomplishments/types';

const texts = strings.accomplishments;
const { BROKEN_RECORD, CARDIO_MILESTONE, FIRST_WORKOUT, HABIT_STREAK, HIT_TEXT_GOAL, HIT_WEIGHT_GOAL } = ACCOMP_TYPES;

export const getCardioTypeName = texts.activityName;
export const getCardioTypeVerb = texts.activityVerb;

export const formatBrokenRecord = (
  { type, dateTime, data: { recordKind, value, unit, exerciseID, name } }: AccomplishmentRecord<typeof BROKEN_RECORD>,
  distanceUnit: string,
): FormattedAccomplishment => {
  // A newer server may send types that this version doesn't know. They get the icon of a personal best.
  const { icon, title = '' } = badgesOfRecords[recordKind]?.({ exerciseID }) ?? { icon: ICON_TYPE.personalBest };
  const amount = value === undefined ? '' : `${value} ${unit ?? (recordKind === 'maxDistance' ? distanceUnit : '')}`;
  return {
    type,
    dateTime,
    title: texts.brokenRecord.title,
    description: texts.brokenRecord.description([name, title].filter(Boolean).join(', '), amount.trim()),
    icon,
    itemID: exerciseID,
  };
};

export const formatHitWeightGoal = (
  { type, dateTime, data }: AccomplishmentRecord<typeof HIT_WEIGHT_GOAL>,
  { unitWeight }: Pick<UnitsRecord, 'unitWeight'>,
): FormattedAccomplishment => {
  const { startWeight = 0, currentWeight = 0, goalWeight = 0, unit = unitWeight } = data;
  const change = Math.round(Math.abs(startWeight - currentWeight) * 100) / 100;
  const { title, lost, gained } = texts.hitWeightGoal;
  const describe = goalWeight < startWeight ? lost : gained;
  return { type, dateTime, title, description: describe(change, unit), icon: ICON_TYPE.goalWeight };
};

export const formatHitTextGoal = ({
  type,
  dateTime,
  data: { goalText = '' },
}: AccomplishmentRecord<typeof HIT_TEXT_GOAL>): FormattedAccomplishment => {
  const { title, description } = texts.hitTextGoal;
  return { type, dateTime, title, description: description(goalText), icon: ICON_TYPE.goalHit };
};

export const formatCardioMilestone = (
  { type, dateTime, data }: AccomplishmentRecord<typeof CARDIO_MILESTONE>,
  { unitDistance }: Pick<UnitsRecord, 'unitDistance'>,
): FormattedAccomplishment => {
  const { exerciseID = 0, milestone: { milestoneValue = 0, type: measure = 'distance' } = {} } = data;
  const { title, description, hours } = texts.cardioMilestone;
  const isTime = measure === 'time';
  const unit = isRowingOrSwimming(exerciseID) ? METRIC_UNITS.unitDistance : (data.unit ?? unitDistance);
  const total = isTime ? milestoneValue / 3600 : milestoneValue;
  return {
    type,
    dateTime,
    title: title(getCardioTypeName(exerciseID)),
    description: description(getCardioTypeVerb(exerciseID), total, isTime ? hours : unit),
    icon: ICON_TYPE.cardioMilestone,
    total,
    itemID: exerciseID,
  };
};

export const formatFirstWorkout = ({
  type,
  dateTime,
  data: { totalFinished = 0, dailyWorkoutID = 0 },
}: AccomplishmentRecord<typeof FIRST_WORKOUT>): FormattedAccomplishment => ({
  type,
  dateTime,
  title: texts.firstWorkout.title(totalFinished),
  description: texts.firstWorkout.description(totalFinished),
  icon: ICON_TYPE.firstWorkout,
  total: totalFinished,
  itemID: dailyWorkoutID,
});

export const formatHabitStreak = ({
  type,
  dateTime,
  data: { streak = 0, name = '', habitID },
}: AccomplishmentRecord<typeof HABIT_STREAK>): FormattedAccomplishment => ({
  type,
  dateTime,
  title: texts.habitStreak.title,
  description: texts.habitStreak.description(streak, name),
  icon: ICON_TYPE.habitsStreaks,
  streak,
  itemID: habitID ?? null,
});

/** Returns the texts and the badge for a row of the dashboard, in the current user's units. */
export const formatAccomplishmentItem =
  (units: Pick<UnitsRecord, 'unitWeight' | 'unitDistance'>) =>
  (known: AccomplishmentRecord): FormattedAccomplishment => {
    // Older versions of the app have stored records without `data`.
    const record = { ...known, data: known.data ?? {} } as AccomplishmentRecord;
    switch (record.type) {
      case BROKEN_RECORD:
        return formatBrokenRecord(record, units.unitDistance);
      case HIT_WEIGHT_GOAL:
        return formatHitWeightGoal(record, units);
      case HIT_TEXT_GOAL:
        return formatHitTextGoal(record);
      case CARDIO_MILESTONE:
        return formatCardioMilestone(record, units);
      case FIRST_WORKOUT:
        return formatFirstWorkout(record);
      case HABIT_STREAK:
        return formatHabitStreak(record);
    }
  };
