/*
 * Turns the user's changes in the builder into workoutBuilderData actions. The handlers made with
 * edit get the current workout and the payload, and return just the fields that change, or an
 * empty object for no change. Inserting and moving have their own pipelines, because they emit
 * further actions after the new rows. The selection holds ids, so handlers that remove or regroup
 * rows also correct it.
 */
import { map, mergeMap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { type BuilderItem, WorkoutType } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  addRest,
  clearSearchData,
  deleteSelectedExercises,
  groupSelectedExercises,
  type ItemValues,
  insertSearchData,
  moveBuilderExercise,
  selectBuilderExercise,
  ungroupSuperset,
  updateWorkoutBuilderInstructions,
  workoutBuilderCircuitRounds,
  workoutBuilderData,
  workoutBuilderUpdateItem,
} from '@/feature/training/workoutBuilder/actions';
import {
  byTrackingId,
  createExercises,
  createRest,
  createSuperSet,
  isSet,
  mergeWithSuperSet,
  splitSelectedExercises,
  updateExercise,
} from '@/feature/training/workoutBuilder/rows';
import type { BuiltWorkout } from '@/feature/training/workoutBuilder/types';
import { moveRow } from '@/ui/list/draggable/findPlace';

/**
 * Creates an epic that applies a change to the workout. `change` must return unchanged rows as the same objects, so
 * that they don't render again.
 */
const edit =
  <Edit extends Action>(
    action: { type: string; match: (one: any) => boolean } & ((...args: any[]) => Edit),
    change: (workout: BuiltWorkout, payload: Edit['payload']) => Partial<BuiltWorkout>,
  ): Epic =>
  (actions, { getState }) =>
    actions.pipe(
      ofType(action),
      map(({ payload }) => workoutBuilderData({ workout: change(getState().workoutBuilder.workout, payload) })),
    );

const insertEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(insertSearchData),
    mergeMap(() => {
      const { workout, search, exerciseCache } = getState().workoutBuilder;
      const { data, type, inlineRestTime } = workout;
      // Keeps the order of selection and skips an id that has no cached exercise.
      const picked = search.selected.flatMap((id) => exerciseCache[id] ?? []);
      // Without a workout type nothing is added, but the search is still cleared and the screen
      // still closes.
      const added = type ? picked.flatMap((exercise) => createExercises(exercise, inlineRestTime, type)) : [];
      return [workoutBuilderData({ workout: { data: [...data, ...added] } }), clearSearchData(), navigateBack()];
    }),
  );

/**
 * Toggles the id. A new id goes to the end: with [3, 5], picking 3 gives [5], and then picking 8
 * gives [5, 8].
 */
const selectBuilderExerciseEpic = edit(selectBuilderExercise, ({ selected }, { id }) => ({
  selected: selected.includes(id) ? selected.filter((one) => one !== id) : [...selected, id],
}));

const deleteSelectedExercisesEpic = edit(deleteSelectedExercises, ({ data, selected }) => ({
  data: splitSelectedExercises(data, selected).rest,
  selected: [],
}));

/**
 * If the selection already contains a group, the first such group takes part in a merge and
 * supersetType isn't used. Otherwise a new group replaces the first exercise and the others leave
 * their places: for rows A, B, C, D with exercises B and D, the result is A, group, C.
 */
const groupExercisesEpic = edit(groupSelectedExercises, ({ data, selected, type }, { supersetType }) => {
  const { exercises } = splitSelectedExercises(data, selected);
  if (!exercises.length || !type) return {};
  const [first] = exercises;
  const group = exercises.find(isSet);
  const grouped = group
    ? mergeWithSuperSet(data, exercises, group, type)
    : data.flatMap((row) => {
        // Compares by identity, so splitSelectedExercises must return the row objects of data
        // itself. Copies would match nothing, and the rows would stay ungrouped.
        if (row === first) return [createSuperSet(exercises, type, supersetType)];
        return exercises.includes(row) ? [] : [row];
      });
  return { data: grouped, selected: [] };
});

/**
 * Puts the members where the group was, in their order. The group's id must leave the selection,
 * because its row is gone.
 */
const ungroupEpic = edit(ungroupSuperset, ({ data, selected }, { id }) => ({
  data: data.flatMap((row): BuilderItem[] => (isSet(row) && row.listTrackingId === id ? row.exercises : [row])),
  selected: selected.filter((one) => one !== id),
}));

const moveEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(moveBuilderExercise),
    mergeMap(({ payload: { from, to } }) => {
      const { data } = getState().workoutBuilder.workout;
      // If there is no row at from, the list stays the same array, but the usage event is still
      // sent.
      return [
        workoutBuilderData({ workout: { data: data[from] ? moveRow(data, { from, to }) : data } }),
        qlUsageThrowEvent(EVENT_ACTION.WORKOUTBUILDER_REORDER),
      ];
    }),
  );

const addRestEpic = edit(addRest, ({ data }, { restRowTime }) => ({ data: [...data, createRest(restRowTime)] }));

const changeInstructions = edit(updateWorkoutBuilderInstructions, (_, { instructions }) => ({ instructions }));

/** Changes the values of a row. For a group, also changes its members. */
const updateRow = (row: BuilderItem, values: ItemValues): BuilderItem => {
  const update = updateExercise(values);
  if (!isSet(row)) return update(row);
  // A change without sets keeps the group's own number of sets.
  return { ...row, sets: values.sets ?? row.sets, exercises: row.exercises.map(update) };
};

/**
 * The item can be a row or a member of a group. Its rest time also becomes the workout's current
 * one, and insertEpic passes inlineRestTime on to the exercises that it adds later.
 */
const updateItemEpic = edit(workoutBuilderUpdateItem, ({ data, ...workout }, { values, item }) => {
  const isItem = byTrackingId(item);
  const found = data.flatMap((row) => (isSet(row) ? [row, ...row.exercises] : [row])).find(isItem);
  if (!found) return {};
  // The defaults replace undefined but not 0: with inlineRestTime 60, values without restTime keep
  // 60, while restTime 0 stores 0.
  const { intervalTime = workout.restRowTime, restTime = workout.inlineRestTime } = values;
  return {
    data: data.map((row) => {
      // A change to a group reaches its members through updateRow. A change to one member leaves
      // the group's sets and the other members as they are.
      if (isItem(row)) return updateRow(row, values);
      if (!isSet(row) || !row.exercises.some(isItem)) return row;
      return {
        ...row,
        exercises: row.exercises.map((member) => (isItem(member) ? updateExercise(values)(member) : member)),
      };
    }),
    ...(found.type === 'rest' ? { restRowTime: intervalTime } : { inlineRestTime: restTime }),
  };
});

/**
 * In a circuit, the rounds are also the sets of the rows: rounds 4 passes sets 4 to each row and
 * to the members of groups. For another workout type, nothing changes.
 */
const updateCircuitSetsEpic = edit(workoutBuilderCircuitRounds, ({ data, type }, { rounds }) =>
  type === WorkoutType.WorkoutCircuit ? { rounds, data: data.map((row) => updateRow(row, { sets: rounds })) } : {},
);

export const editEpics = combineEpics(
  insertEpic,
  selectBuilderExerciseEpic,
  deleteSelectedExercisesEpic,
  groupExercisesEpic,
  ungroupEpic,
  moveEpic,
  addRestEpic,
  changeInstructions,
  updateItemEpic,
  updateCircuitSetsEpic,
);
