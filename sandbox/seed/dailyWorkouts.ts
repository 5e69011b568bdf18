import type { DailyWorkout, ExerciseDef, StatName, WorkoutExercise, WorkoutSetStat } from '@/common/workouts/types';
import { computeTotalTime } from '@/common/workouts/workoutTimes';
import type { Business, Seed } from '../business';
import { keep } from '../units';
import type { PlannedItem } from './calendar';
import { between, formOf, levelOf, lot } from './form';

/** The details of a workout that aren't in the calendar. Weights are in kilograms, distances in kilometres. */
export type KeptDay = Pick<DailyWorkout, 'instructions' | 'rounds' | 'exercises' | 'duration' | 'media'> &
  Partial<DailyWorkout> & { note?: string };

declare module '../business' {
  interface Business {
    /**
     * The workouts by the id of the item in the client's plan. Read them with `dayOf`, which creates them from their
     * definition.
     */
    dailyWorkouts: Record<number, KeptDay>;
    /** The new ids by old id. A device that still has the old id can save the workout again. */
    newWorkoutIDs: Record<number, number>;
    /** The id of the next exercise or set. */
    nextDailyExerciseID: number;
  }
}

/** The weights that a person of average strength uses, in kilograms. */
const loads: Record<string, number> = {
  barbell: 52,
  machine: 48,
  cable: 24,
  smithMachine: 45,
  kettlebells: 16,
  dumbbell: 13,
};
const seconds: Partial<Record<ExerciseDef['recordType'], [number, number]>> = {
  timedLongerBetter: [35, 95],
  timedFasterBetter: [28, 16],
  timedStrength: [30, 60],
};

type Day = { userID: number; itemID: number; date: string; unitWeight: 'kg' | 'lbs' };

const makeSet = (def: ExerciseDef, setID: number, { userID, itemID, date, unitWeight }: Day): WorkoutSetStat => {
  const { fitness } = formOf(userID, date);
  const luck = lot(itemID, def.id, setID);
  const strength = between(0.6, 1.5, levelOf(userID)) * between(0.7, 1, fitness);
  const values: { [Name in StatName]?: number } = {};
  const isHeavy = def.recordType === 'strength' || def.recordType === 'timedStrength';
  if (isHeavy) {
    const gear = def.tags?.find(({ name }) => loads[name])?.name ?? 'dumbbell';
    const step = unitWeight === 'kg' ? 2.5 : 5;
    // Weights are rounded to the steps of the equipment, and the last sets are heavier.
    const weight = keep(1, unitWeight);
    const wanted = (loads[gear] * strength * between(0.94, 1.06, setID / 4)) / weight;
    values.weight = Math.max(Math.round(wanted / step), 1) * step * weight;
  }
  const range = seconds[def.recordType];
  if (range) values.time = Math.round(between(...range, fitness * between(0.8, 1, luck)));
  else if (def.recordType === 'strength') values.reps = 6 + Math.floor(luck * 5);
  else if (def.recordType === 'endurance') values.reps = 8 + Math.floor(strength * 6 + luck * 4);
  return { id: itemID * 1000 + (def.id % 100) * 10 + setID, setID, ...values };
};

export const newID = (business: Business) => {
  business.nextDailyExerciseID += 1;
  return business.nextDailyExerciseID;
};

/** Converts the exercises of a definition to those of a day. Each gets an id. */
const toDay = (business: Business, exercises: WorkoutExercise[]): WorkoutExercise[] =>
  exercises.map(({ def, stats = [] }) => ({ def, stats, dailyExerciseID: newID(business) }));

const track = (exercises: WorkoutExercise[], rounds: number | undefined, day: Day): WorkoutExercise[] =>
  exercises.map((exercise) => {
    const { def } = exercise;
    if (['rest', 'general', 'cardio'].includes(def.recordType)) return exercise;
    const sets = Array.from({ length: rounds ?? def.sets ?? 1 }, (_, index) => makeSet(def, index + 1, day));
    return { ...exercise, stats: sets };
  });

export const dayOf = (business: Business, userID: number, item: PlannedItem): KeptDay => {
  const made = business.dailyWorkouts[item.id];
  if (made) return made;
  const { workoutID } = item.detail as { workoutID: number };
  const workout = business.workoutDefs.get(workoutID);
  const exercises = toDay(business, workout?.exercises ?? []);
  const { unitWeight = 'lbs' } = business.userSettings[userID] ?? {};
  const day = { userID, itemID: item.id, date: item.date, unitWeight };
  const isDone = item.status !== 'scheduled';
  business.dailyWorkouts[item.id] = {
    instructions: workout?.instructions,
    rounds: workout?.rounds,
    duration: workout?.duration,
    media: workout?.media,
    exercises: isDone ? track(exercises, workout?.rounds, day) : exercises,
    ...(isDone && item.type === 'workoutInterval' && { intervalProgress: computeTotalTime(exercises) }),
  };
  return business.dailyWorkouts[item.id];
};

export const seedDailyWorkouts: Seed = (business) => {
  business.dailyWorkouts = {};
  business.newWorkoutIDs = {};
  business.nextDailyExerciseID = 0;
};
