import { getHours, getMinutesRemain, getSeconds } from '@/common/dates/timeHelpers';
import { roundToHundredths } from '@/common/units/rounding';
import { isRowingOrSwimming, isTimeCardio } from '@/common/workouts/cardioActivities';
import { hasLevel } from '@/common/workouts/cardioStatRows';
import { isNumber, lessThan } from '@/ui/inputs/inputValidators';

export const TIME_FIELDS = ['timeHours', 'timeMinutes', 'timeoutSeconds'] as const;
const STAT_FIELDS = ['distance', 'speed', 'level', 'calories'] as const;
export type StatField = (typeof STAT_FIELDS)[number];
export type InputField = (typeof TIME_FIELDS)[number] | StatField;

/** The initial values of the fields. Strings are allowed, because the watch sends its values as strings. */
export type InputData = { [Field in InputField]?: number | string | null };

const LIMITS: Record<InputField, number> = {
  timeHours: 1000,
  timeMinutes: 1000,
  timeoutSeconds: 1000,
  distance: 1000,
  speed: 1000,
  level: 1_000_000,
  calories: 100_000,
};
const METRES = 100_000;

export const isFieldValid = (field: InputField, text: string, exerciseID: number) => {
  const limit = field === 'distance' && isRowingOrSwimming(exerciseID) ? METRES : LIMITS[field];
  return isNumber(text) && lessThan(limit)(text);
};

/**
 * Returns the fields for an activity's results, without its time. Rowing and swimming have a pace instead of a maximum speed.
 */
export const fieldsOf = (exerciseID: number): StatField[] => {
  const isShown: Record<StatField, boolean> = {
    distance: !isTimeCardio(exerciseID),
    speed: !isTimeCardio(exerciseID) && !isRowingOrSwimming(exerciseID),
    level: hasLevel(exerciseID),
    calories: true,
  };
  return STAT_FIELDS.filter((field) => isShown[field]);
};

export const splitTime = (time = 0) => ({
  timeHours: getHours(time),
  timeMinutes: getMinutesRemain(time),
  timeoutSeconds: getSeconds(time),
});

/** Converts a value into the text of its field. */
export const toText = (value?: number | string | null) =>
  value === undefined || value === null ? '' : String(roundToHundredths(Number(value)));
