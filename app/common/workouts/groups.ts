import { buildStats } from '@/common/workouts/stats';
import {
  type ExerciseDef,
  type SupersetGroup,
  type SupersetType,
  type Workout,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

const texts = strings.workoutControls;

/** The number of rounds of a circuit workout that doesn't define one. */
export const DEFAULT_ROUNDS = 3;

/** True if the exercises are done in rounds. In an interval workout, all groups of exercises are done in rounds. */
export const circuit = (type: WorkoutType, supersetType: SupersetType = 'none') =>
  type === WorkoutType.WorkoutCircuit ||
  supersetType === 'circuit' ||
  (type === WorkoutType.WorkoutInterval && supersetType === 'superset');

/**
 * Returns how many times a group of exercises is done. Some of the exercises, such as a rest at the beginning, may have
 * no `sets`, so take the number from the first exercise that has one.
 */
export const findGroupSets = (exercises: readonly WorkoutExercise<unknown>[] = [], superSetID: number) =>
  exercises.find(({ def }) => def.superSetID === superSetID && def.sets)?.def.sets ?? 0;

/**
 * Returns the group that an exercise belongs to, or `undefined`. In a circuit workout, all exercises form one group.
 */
export const getGroup = (
  { type, rounds = DEFAULT_ROUNDS, exercises }: Pick<Workout<unknown>, 'type' | 'rounds' | 'exercises'>,
  { superSetID = 0, supersetType = 'superset', sets = 0 }: ExerciseDef,
): Omit<SupersetGroup, 'exercises'> | undefined => {
  if (type === WorkoutType.WorkoutCircuit) return { superSetID: 1, supersetType: 'circuit', sets: rounds };
  return superSetID > 0 ? { superSetID, supersetType, sets: sets || findGroupSets(exercises, superSetID) } : undefined;
};

type Entry<Value> = WorkoutExercise<Value> | SupersetGroup<Value>;

export const isSuperSet = <Value>(entry: Entry<Value>): entry is SupersetGroup<Value> => 'exercises' in entry;

/**
 * The exercises of a workout in the order in which they are shown and done. Each group stands at the place of its first
 * exercise. Every exercise gets one entry in `stats` for each of its sets.
 */
export const composeExercises = <Value>(workout: Pick<Workout<Value>, 'type' | 'rounds' | 'exercises'>) => {
  const entries: Entry<Value>[] = [];
  const groups = new Map<number, SupersetGroup<Value>>();
  for (const exercise of workout.exercises ?? []) {
    const found = getGroup(workout, exercise.def);
    if (!found) {
      entries.push(buildStats(exercise, exercise.def.sets, workout.type));
      continue;
    }
    const { superSetID } = found;
    const group = groups.get(superSetID) ?? { ...found, exercises: [] };
    if (!group.exercises.length) {
      groups.set(superSetID, group);
      entries.push(group);
    }
    group.exercises.push(buildStats(exercise, group.sets, workout.type));
  }
  return entries;
};

/** The title of a group of exercises, such as "Superset of 3 sets" or "Circuit of 1 round". */
export const superSetTitle = (
  type: WorkoutType,
  { supersetType, sets }: Pick<SupersetGroup, 'supersetType' | 'sets'>,
) => {
  if (type === WorkoutType.WorkoutCircuit) return `${texts.circuitWorkoutOf} ${texts.rounds(sets)}`;
  return circuit(type, supersetType)
    ? `${texts.circuitOf} ${texts.rounds(sets)}`
    : `${texts.superSetOf} ${texts.sets(sets)}`;
};
