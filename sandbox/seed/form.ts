import { type DateValue, getAPIFormattedDate } from '@/common/dates/dateHelpers';

/** How a client was doing on a day. All that they do and measure follows from it, so that one record fits the other. */
export type Form = {
  /** From 0, where they were a year ago, to about 1, where they are today. */
  fitness: number;
  /** From 0 to 1, how much of what is planned they do in this week. */
  zeal: number;
  /** What keeps them from it. */
  pause?: 'holiday' | 'injury';
};

const YEAR = 365;

/** Drawn by lot, from 0 up to 1, and the same at every start. */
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
/** The value that lies at this part of the way from one to another. */
export const between = (from: number, to: number, part: number) => from + (to - from) * part;

/** What somebody has in them, from 0 to 1: beginners run half as fast as the best, whatever their form. */
export const levelOf = (userID: number) => lot(userID, 1);

/** A year has one holiday and one injury, by how many days ago they began. */
const pausesOf = (userID: number) =>
  [
    { kind: 'holiday', began: 70 + lot(userID, 2) * 60, days: 8 + lot(userID, 3) * 7, loss: 0.07 },
    { kind: 'injury', began: 190 + lot(userID, 4) * 110, days: 14 + lot(userID, 5) * 14, loss: 0.18 },
  ] as const;

/** Fitness goes while somebody rests, and takes twice as long to come back. */
const lossAfter = (since: number, { days, loss }: { days: number; loss: number }) =>
  loss * Math.max(0, Math.min(since / days, 1 - (since - days) / (2 * days)));

/** Counted between days, which the change to summer time leaves whole, and quickly: plans ask for each of theirs. */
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
