import type { ExerciseBestStats, RecordType, StatName, WorkoutSetStat } from '@/common/workouts/types';
import type { Call } from './api';
import { type keep, unitsOf } from './units';

/** Weights and distances are kept in the business's units, and told in those of whoever asks. */
export const convertStats = (call: Call, convert: typeof keep, stats: WorkoutSetStat[] = []) => {
  const { unitWeight, unitDistance } = unitsOf(call);
  const units: Partial<Record<StatName, typeof unitWeight | typeof unitDistance>> = {
    weight: unitWeight,
    distance: unitDistance,
    speed: unitDistance,
  };
  return stats.map((stat) => {
    const measured = Object.entries(units).flatMap(([name, unit]) => {
      const value = stat[name as StatName];
      return typeof value === 'number' ? [[name, convert(value, unit)]] : [];
    });
    return { ...stat, ...Object.fromEntries(measured) } as WorkoutSetStat;
  });
};

type Bests = Record<string, number>;

/** Which bests count for an exercise, by what is written down of it. */
const COUNTING: Partial<Record<RecordType, string[]>> = {
  strength: ['oneRepMax', 'threeRepMax', 'fiveRepMax', 'tenRepMax', 'maxWeight', 'maxLoad'],
  endurance: ['maxReps'],
  timedFasterBetter: ['minTime'],
  timedLongerBetter: ['maxTime'],
  timedStrength: ['maxLoadWeight', 'maxLoadTime'],
  cardio: ['maxDistance', 'maxTime', 'maxSpeed'],
};

/** What beats an earlier best, and by how much. The first time there is none to beat. */
export const brokenBy = (recordType: RecordType, before: Bests, after: Bests): ExerciseBestStats =>
  Object.fromEntries(
    (COUNTING[recordType] ?? []).flatMap((name) => {
      const isLess = name === 'minTime';
      const gain = Math.round((after[name] - before[name]) * (isLess ? -100 : 100)) / 100;
      if (!(gain > 0)) return [];
      return [
        [name, after[name]],
        [`${name}${isLess ? 'Decrease' : 'Increase'}`, gain],
      ];
    }),
  );
