import { type DateValue, getAPIFormattedDate } from '@/common/dates/dateHelpers';

/** A client's condition on a day. All generated activities and measurements depend on it, so that they are consistent. */
export type Form = {
  /** The fitness, from 0 a year ago to about 1 today. */
  fitness: number;
  /** The share of the planned activities that the client does in this week, from 0 to 1. */
  zeal: number;
  /** The reason for a break from training. */
  pause?: 'holiday' | 'injury';
};

const YEAR = 365;

/** Returns a pseudo-random number from 0 to below 1. The same seeds always give the same number. */
export const lot = (...seeds: number[]) => {
  let drawn = 0x9e3779b9;
  for (const seed of seeds) {
    drawn = Math.imul(drawn ^ seed, 0x85ebca6b);
    drawn = Math.imul(drawn ^ (drawn >>> 13), 0xc2b2ae35);
    drawn ^= drawn >>> 16;
  }
  return (drawn >>> 0) / 2 ** 32;
};
export const pick = <Choice>(choices: readonly Choice[], ...seeds: number[]) =>
  choices[Math.floor(lot(...seeds) * choices.length)];
/** Interpolates between two values. */
export const between = (from: number, to: number, part: number) => from + (to - from) * part;

/** Returns a client's talent, from 0 to 1. It doesn't depend on their current fitness. */
export const levelOf = (userID: number) => lot(userID, 1);

/** Returns the year's holiday and injury. `began` is the number of days ago. */
const pausesOf = (userID: number) =>
  [
    { kind: 'holiday', began: 70 + lot(userID, 2) * 60, days: 8 + lot(userID, 3) * 7, loss: 0.07 },
    { kind: 'injury', began: 190 + lot(userID, 4) * 110, days: 14 + lot(userID, 5) * 14, loss: 0.18 },
  ] as const;

/** Returns the loss of fitness. It grows during a break and takes twice as long to recover. */
const lossAfter = (since: number, { days, loss }: { days: number; loss: number }) =>
  loss * Math.max(0, Math.min(since / days, 1 - (since - days) / (2 * days)));

/**
 * Returns the number of a day. Faster than dayjs, because it is called for each day of each plan, and not affected by changes
 * of the clocks.
 */
const dayNumber = (date?: DateValue) =>
  Date.parse(typeof date === 'string' && date.length === 10 ? date : getAPIFormattedDate(date)) / 86_400_000;
const FIRST_SUNDAY = dayNumber('2020-01-05');

export const formOf = (userID: number, date: DateValue): Form => {
  const day = dayNumber(date);
  const daysAgo = dayNumber() - day;
  const week = Math.floor((day - FIRST_SUNDAY) / 7);
  const pauses = pausesOf(userID).map((pause) => ({ ...pause, since: pause.began - daysAgo }));
  const pause = pauses.find(({ since, days }) => since >= 0 && since < days)?.kind;
  const luck = lot(userID, week);
  const way = Math.min(Math.max(1 - daysAgo / YEAR, 0), 1);
  const lost = pauses.reduce((sum, one) => sum + (one.since > 0 ? lossAfter(one.since, one) : 0), 0);
  return {
    fitness: Math.max(0, way - lost + (luck - 0.5) * 0.08),
    zeal: pause ? 0.15 : between(0.55, 0.98, Math.sqrt(luck)),
    pause,
  };
};
