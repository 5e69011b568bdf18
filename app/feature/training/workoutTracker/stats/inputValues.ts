import type { UnitsRecord } from '@/common/units/types';
import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { cardioStats, convertDataForRequest } from '@/common/workouts/cardioDistances';
import type { TimePart } from '@/feature/training/workoutTracker/stats/types';
import type { StatInputValue } from '@/feature/training/workoutTracker/types';

/* While the user enters a set, its values stay text, so that "12." can become "12.5". They are converted to numbers when the
   workout is saved. */

export const statsIntFormatter = (text: string) => text.replace(/\D/g, '');

/** Returns only digits and at most one decimal point. Accepts a comma, because many keyboards have no point. */
export const statsDecimalFormatter = (text: string) => {
  const [whole, ...decimals] = text
    .replace(',', '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return decimals.length ? `${whole || 0}.${decimals.join('')}` : whole;
};

export const statsInputParser = (value?: StatInputValue) => {
  if (typeof value === 'number') return value;
  // The leading 0 turns an unfinished text like "." into a valid number.
  const number = value ? Number(`0${value}`) : Number.NaN;
  return Number.isNaN(number) ? null : number;
};

const HOUR = 3600;
const MINUTE = 60;

const formatPart = (value: StatInputValue | undefined, getPart: (seconds: number) => number) => {
  const part = Math.floor(getPart(statsInputParser(value) ?? 0));
  return part ? String(part) : '';
};

/** Returns the text for each input of a time. Without an input for hours, the minutes can be greater than 59. */
export const splitTime = (value?: StatInputValue, isWithoutHours = false): Record<TimePart, string> => ({
  h: isWithoutHours ? '' : formatPart(value, (seconds) => seconds / HOUR),
  m: formatPart(value, (seconds) => (isWithoutHours ? seconds : seconds % HOUR) / MINUTE),
  s: formatPart(value, (seconds) => seconds % MINUTE),
});

export const parseTimeStat = ({ h, m, s }: Record<TimePart, string>) => {
  const parts = [h, m, s].map(statsInputParser);
  if (parts.every((part) => part === null)) return null;
  const [hours, minutes, seconds] = parts.map(Number);
  return hours * HOUR + minutes * MINUTE + seconds;
};

/** Removes the hours, the minutes or the seconds from a time, because the user is about to type this part again. */
export const withoutTimePart = (value: StatInputValue, part: TimePart) =>
  parseTimeStat({ ...splitTime(value), [part]: '' });

type Unit = UnitsRecord['unitDistance'];

/** Converts a typed distance into the user's unit. For rowing and swimming, the user types metres. */
export const parseDistance = (exerciseID: number, text: string, unitDistance: Unit) => {
  if (!isRowingOrSwimming(exerciseID)) return text;
  const distance = statsInputParser(text);
  return distance === null ? '' : String(convertDataForRequest({ distance }, { unitDistance }, exerciseID).distance);
};

/** Converts a distance into the value of its input. The opposite of `parseDistance`. */
export const convertCardioDistance = (exerciseID: number, value: StatInputValue | undefined, unitDistance: Unit) => {
  if (!isRowingOrSwimming(exerciseID)) return value;
  const distance = statsInputParser(value) ?? undefined;
  return cardioStats({ distance, exerciseID }, { unitDistance }).distance;
};
