import type { UnitsRecord } from '@/common/units/types';
import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { cardioStats, convertDataForRequest } from '@/common/workouts/cardioDistances';
import type { TimePart } from '@/feature/training/workoutTracker/stats/types';
import type { StatInputValue } from '@/feature/training/workoutTracker/types';

/*
 * While a set is written down its values stay the text that was typed, so that "12." can become "12.5". They become
 * numbers when the workout leaves the editor.
 */

export const statsIntFormatter = (text: string) => text.replace(/\D/g, '');

/** Digits with at most one point. On many keyboards the point is a comma. */
export const statsDecimalFormatter = (text: string) => {
  const [whole, ...decimals] = text
    .replace(',', '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return decimals.length ? `${whole || 0}.${decimals.join('')}` : whole;
};

export const statsInputParser = (value?: StatInputValue) => {
  if (typeof value === 'number') return value;
  // With a 0 before it, a point alone is a number too.
  const number = value ? Number(`0${value}`) : Number.NaN;
  return Number.isNaN(number) ? null : number;
};

const HOUR = 3600;
const MINUTE = 60;

const formatPart = (value: StatInputValue | undefined, getPart: (seconds: number) => number) => {
  const part = Math.floor(getPart(statsInputParser(value) ?? 0));
  return part ? String(part) : '';
};

/** What each input of a time shows of its seconds. Without one for the hours, the minutes go past 59. */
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

/** A time without the part that is about to be typed anew. */
export const withoutTimePart = (value: StatInputValue, part: TimePart) =>
  parseTimeStat({ ...splitTime(value), [part]: '' });

type Unit = UnitsRecord['unitDistance'];

/** Those who row or swim type metres. They are kept in the user's unit, like all distances. */
export const parseDistance = (exerciseID: number, text: string, unitDistance: Unit) => {
  if (!isRowingOrSwimming(exerciseID)) return text;
  const distance = statsInputParser(text);
  return distance === null ? '' : String(convertDataForRequest({ distance }, { unitDistance }, exerciseID).distance);
};

/** The way back: the distance as its field shows it. */
export const convertCardioDistance = (exerciseID: number, value: StatInputValue | undefined, unitDistance: Unit) => {
  if (!isRowingOrSwimming(exerciseID)) return value;
  const distance = statsInputParser(value) ?? undefined;
  return cardioStats({ distance, exerciseID }, { unitDistance }).distance;
};
