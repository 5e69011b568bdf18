/*
 * Converts the measurements of workout sets between units, and derives personal bests from days of
 * sets. convertStats works in both directions, depending on the converter it is given. bestOf
 * reduces the days to a flat record of bests, and brokenBy compares two such records, from before
 * and after a change, to find what was beaten.
 */
import type { ExerciseBestStats, PastStatsDay, RecordType, StatName, WorkoutSetStat } from '@/common/workouts/types';
import type { Call } from './api';
import { type keep, unitsOf } from './units';

/** Converts weights and distances between the stored units and the current user's. `before` contains the stored sets. */
export const convertStats = (
  call: Call,
  convert: typeof keep,
  stats: WorkoutSetStat[] = [],
  before: WorkoutSetStat[] = [],
) => {
  const { unitWeight, unitDistance } = unitsOf(call);
  // Speed follows the distance unit because its time part doesn't change. With miles, a speed of
  // 10 is kept as 16.09344.
  const units: Partial<Record<StatName, typeof unitWeight | typeof unitDistance>> = {
    weight: unitWeight,
    distance: unitDistance,
    speed: unitDistance,
  };
  return stats.map((stat) => {
    // Without the check for undefined, a new set without an id would match a stored set that has
    // none either, and could take over its value.
    const known = before.find(({ id }) => id !== undefined && id === stat.id);
    const measured = Object.entries(units).flatMap(([name, unit]) => {
      const value = stat[name as StatName];
      // Fields without a number are skipped, so the spread below leaves them as they were.
      return typeof value === 'number' ? [[name, convert(value, unit, known?.[name as StatName])]] : [];
    });
    return { ...stat, ...Object.fromEntries(measured) } as WorkoutSetStat;
  });
};

type Bests = Record<string, number>;

const round = (value: number) => Math.round(value * 100) / 100;

/** Returns the personal bests of all days, and the improvement over the previous best. */
export const bestOf = (days: Pick<PastStatsDay, 'stats'>[]): Bests => {
  // Days must come newest first. The reversed copy runs from oldest to newest, as the comparison
  // with earlier records requires, and leaves the caller's array alone.
  const sets = days.toReversed().map(({ stats = [] }) => stats);
  const best: Bests = {};
  const compare = (
    name: string,
    measure: (stat: (typeof sets)[number][number]) => number | undefined,
    isLess = false,
  ) => {
    let record: number | undefined;
    let change = 0;
    for (const day of sets) {
      const values = day.map(measure).filter((value) => value !== undefined);
      // Math.max of no values is -Infinity, so a day without this measure has to be skipped.
      if (!values.length) continue;
      const top = isLess ? Math.min(...values) : Math.max(...values);
      // Equalling the record doesn't count and keeps the earlier change.
      if (record !== undefined && (isLess ? top >= record : top <= record)) continue;
      // The change is measured against the previous record, not the previous day: 50, 60, 55, 65
      // gives 65 with an increase of 5.
      change = record === undefined ? 0 : Math.abs(top - record);
      record = top;
    }
    // A record of 0 is left out, like a missing one.
    if (record) best[name] = round(record);
    if (change) best[`${name}${isLess ? 'Decrease' : 'Increase'}`] = round(change);
  };
  // A set counts for each minimum it reaches: 5 reps count for one, three and five, but not for
  // ten.
  const lifted = (least: number) => (stat: (typeof sets)[number][number]) =>
    (stat.reps ?? 0) >= least ? stat.weight : undefined;
  compare('oneRepMax', lifted(1));
  compare('threeRepMax', lifted(3));
  compare('fiveRepMax', lifted(5));
  compare('tenRepMax', lifted(10));
  // Each rep adds a thirtieth of the weight: 100 lifted 6 times gives 120.
  compare('estOneRepMax', ({ reps, weight }) => (reps && weight ? weight * (1 + reps / 30) : undefined));
  compare('maxWeight', ({ weight }) => weight);
  compare('maxLoad', ({ reps, weight }) => (reps && weight ? reps * weight : undefined));
  compare('maxReps', ({ reps }) => reps);
  compare('maxSpeed', ({ speed }) => speed);
  compare('maxDistance', ({ distance }) => distance);
  compare('maxTime', ({ time }) => time);
  compare('minTime', ({ time }) => time, true);
  compare('maxLoadWeight', ({ time, weight }) => (time ? weight : undefined));
  compare('maxLoadTime', ({ time, weight }) => (weight ? time : undefined));
  return best;
};

/** The personal bests that count for an exercise, by the type of its results. */
const COUNTING: Partial<Record<RecordType, string[]>> = {
  strength: ['oneRepMax', 'threeRepMax', 'fiveRepMax', 'tenRepMax', 'maxWeight', 'maxLoad'],
  endurance: ['maxReps'],
  timedFasterBetter: ['minTime'],
  timedLongerBetter: ['maxTime'],
  timedStrength: ['maxLoadWeight', 'maxLoadTime'],
  cardio: ['maxDistance', 'maxTime', 'maxSpeed'],
};

/**
 * Returns the values that exceed the previous personal best, with the improvement. The first result has no previous best, so it
 * doesn't count.
 */
export const brokenBy = (recordType: RecordType, before: Bests, after: Bests): ExerciseBestStats =>
  Object.fromEntries(
    (COUNTING[recordType] ?? []).flatMap((name) => {
      const isLess = name === 'minTime';
      // A shorter time is a gain, so the sign is flipped: from 62.5 to 60 gives 2.5.
      const gain = Math.round((after[name] - before[name]) * (isLess ? -100 : 100)) / 100;
      // A best missing on either side makes the gain NaN, which this form also rejects, while
      // `gain <= 0` would let it through.
      if (!(gain > 0)) return [];
      return [
        [name, after[name]],
        [`${name}${isLess ? 'Decrease' : 'Increase'}`, gain],
      ];
    }),
  );
