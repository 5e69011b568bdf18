import { hasInlineRest } from '@/common/workouts/exercises';
import { getGroup } from '@/common/workouts/groups';
import {
  type DailyWorkout,
  RECORD_TYPES,
  type SupersetType,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import { isWrittenDown } from '@/feature/training/workoutTracker/stats/isWrittenDown';

/** A row in the tracker's list of exercises and sets. `exerciseIndex` is the position of the exercise in the workout. */
export type EditListRow = {
  type: 'exercise' | 'inlineRest' | 'stat' | 'add_set' | 'itemEnd';
  workoutId: number;
  exerciseIndex: number;
  /** The number of the superset or circuit that contains the exercise. 0 if there is none. */
  superSetID: number;
  supersetType: SupersetType;
  /** The number of sets of the exercise or its group. */
  sets: number;
  /** The set or round of the row, starting with 0. */
  setIndex: number;
  /** `firstInSuperSet` is true for the first row of a group, and `firstInSet` for the first row of a set within it. */
  firstInSuperSet?: boolean;
  firstInSet?: boolean;
  /** In seconds. */
  restTime?: number;
};

export const ITEM_HEIGHT = 56;

type Entry = { exercise: WorkoutExercise; exerciseIndex: number };
type Item = Pick<EditListRow, 'superSetID' | 'supersetType' | 'sets'> & { entries: Entry[] };

/** Returns the single exercises and the groups. A group is at the position of its first exercise. */
const getItems = (workout: DailyWorkout) => {
  const items: Item[] = [];
  for (const [exerciseIndex, exercise] of (workout.exercises ?? []).entries()) {
    const entry = { exercise, exerciseIndex };
    const group = getGroup(workout, exercise.def);
    const item = group && items.find(({ superSetID }) => superSetID === group.superSetID);
    if (item) item.entries.push(entry);
    else if (group) items.push({ ...group, entries: [entry] });
    else items.push({ superSetID: 0, supersetType: 'none', sets: exercise.stats?.length ?? 0, entries: [entry] });
  }
  return items;
};

/** Returns all rows of a workout. A group is listed set by set. */
export const createExerciseList = (workout: DailyWorkout): EditListRow[] =>
  getItems(workout).flatMap(({ entries, ...item }) => {
    const toRow = (
      type: EditListRow['type'],
      { exerciseIndex }: Entry,
      setIndex: number,
      more?: Partial<EditListRow>,
    ): EditListRow => ({ type, workoutId: workout.id, exerciseIndex, setIndex, ...item, ...more });

    const getRest = (entry: Entry, setIndex: number) => {
      const { restTime, recordType } = entry.exercise.def;
      return restTime && hasInlineRest(workout.type, recordType)
        ? [toRow('inlineRest', entry, setIndex, { restTime })]
        : [];
    };
    const getStat = (entry: Entry, setIndex: number) =>
      isWrittenDown(entry.exercise.def) && entry.exercise.stats?.[setIndex] ? [toRow('stat', entry, setIndex)] : [];
    const sets = Array.from({ length: item.sets }, (_, setIndex) => setIndex);

    const [first] = entries;
    if (!item.superSetID && first.exercise.def.recordType === RECORD_TYPES.REST) return [toRow('exercise', first, 0)];
    const rows = item.superSetID
      ? sets.flatMap((setIndex) =>
          entries.flatMap((entry) => [
            toRow('exercise', entry, setIndex, {
              firstInSet: entry === first,
              firstInSuperSet: entry === first && setIndex === 0,
            }),
            ...getStat(entry, setIndex),
            ...getRest(entry, setIndex),
          ]),
        )
      : [toRow('exercise', first, 0), ...sets.flatMap((setIndex) => getStat(first, setIndex)), ...getRest(first, 0)];

    // The duration of an interval workout is fixed, so no sets can be added.
    const canGrow =
      workout.type !== WorkoutType.WorkoutInterval && entries.some(({ exercise }) => isWrittenDown(exercise.def));
    const last = item.sets - 1;
    return [...rows, ...(canGrow ? [toRow('add_set', first, last)] : []), toRow('itemEnd', first, last)];
  });

export const getRowKey = ({ type, exerciseIndex, setIndex }: EditListRow) => `${type}_${exerciseIndex}_${setIndex}`;
