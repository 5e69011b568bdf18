import { unitsChanged } from '@/common/units/actions';
import { dailyExerciseById } from '@/common/workouts/exercises';
import { DEFAULT_ROUNDS } from '@/common/workouts/groups';
import { createStat, hasEnteredStats } from '@/common/workouts/stats';
import {
  type DailyWorkout,
  type ExerciseDef,
  RECORD_TYPES,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  addNewSetActionByIndex,
  addNewSuperSetAction,
  assignEditStat,
  clearWorkoutWorkflow,
  dailyWorkoutMoved,
  dailyWorkoutRemoved,
  fetchDailyWorkoutDataSuccess,
  insertExerciseAction,
  keepDefinition,
  removeBrokenRecords,
  removePastStats,
  removeWorkoutMilestone,
  replaceExerciseStats,
  resetAutoFillFocusingInput,
  savePastStats,
  setAppleWatchConnected,
  setAutoFillState,
  setDurationStarted,
  setEditedExerciseAutofill,
  setFocusInputAutoFill,
  setPlanChanging,
  setTrackMode,
  showActivityIndicator,
  startEdit,
  storeDailyWorkoutError,
  substituteExerciseAction,
  updateFromBuilderAction,
  updateImageState,
  workoutBrokenRecords,
  workoutCreditEnable,
  workoutCreditProgress,
  workoutDurationData,
  workoutEndEdit,
  workoutMilestone,
} from '@/feature/training/workoutTracker/actions';
import { completeExercise, completeStats } from '@/feature/training/workoutTracker/stats/completeStats';
import type { AutoFill, StatInputValue, WorkoutState } from '@/feature/training/workoutTracker/types';

/** The number of loaded workouts that the store keeps. */
const WORKOUT_LIST_MAX_SIZE = 100;

const initialState: WorkoutState = {
  data: { byId: {}, allIds: [] },
  edit: {},
  progress: {},
  pastStats: {},
  error: {},
  imageStatus: {},
  brokenRecords: [],
  milestone: null,
  credit: { inProgress: true, enabled: false },
  workflow: {},
};

const noAutoFill: AutoFill = { isEnabled: false, isEditted: false, editedExericses: {} };

type Edited = DailyWorkout<StatInputValue>;
type EditedExercise = WorkoutExercise<StatInputValue>;

/**
 * Changes the exercises of a workout that is being edited. The store has two copies of the workout, so changes both.
 */
const changeEdit = ({ edit }: WorkoutState, id: number, change: (workout: Edited) => void) => {
  const copies = edit[id];
  if (!copies) return;
  for (const [workout] of [copies.structural as Edited[], copies.editable]) if (workout) change(workout);
};

const addSet = (exercise: EditedExercise, sets: number) => {
  exercise.def.sets = sets;
  exercise.stats = [...(exercise.stats ?? []), createStat(sets)];
};

const toEntry = (workout: Edited, exercise: ExerciseDef): EditedExercise => {
  const { type, rounds = DEFAULT_ROUNDS } = workout;
  const sets = exercise.recordType === RECORD_TYPES.CARDIO ? 1 : 3;
  const def = {
    ...exercise,
    sets: type === WorkoutType.WorkoutCircuit ? rounds : sets,
    target: '',
    intervalTime: 60,
    restTime: null,
  };
  return completeExercise(workout, { def });
};

/**
 * Returns what the workout prescribes for an exercise, such as the number of sets and the target. If the user replaces
 * the exercise, the new one gets these values.
 */
const getTask = ({ sets, target, targetDetail, intervalTime, restTime, side, ...def }: ExerciseDef) => {
  const { superSetID, supersetType, listTrackingId } = def;
  return { sets, target, targetDetail, intervalTime, restTime, side, superSetID, supersetType, listTrackingId };
};

const withoutId = (ids: number[], id: number) => ids.filter((other) => other !== id);

export const workoutReducer = createReducer(initialState, (on) => {
  on.addCase(fetchDailyWorkoutDataSuccess, ({ data: held, error }, { payload: { data, id } }) => {
    held.byId[id] = data.dailyWorkouts;
    held.allIds = [...withoutId(held.allIds, id), id];
    delete error[id];
    if (held.allIds.length > WORKOUT_LIST_MAX_SIZE) delete held.byId[held.allIds.shift() as number];
  });
  on.addCase(dailyWorkoutRemoved, (state, { payload: { id } }) => {
    state.data.allIds = withoutId(state.data.allIds, id);
    for (const branch of [state.data.byId, state.edit, state.pastStats, state.workflow]) delete branch[id];
  });
  on.addCase(dailyWorkoutMoved, (state, { payload: { id, date } }) => {
    for (const workout of state.data.byId[id] ?? []) workout.date = date;
    // Also change the date in the user's unsaved edit. Otherwise a save would move the workout back.
    changeEdit(state, id, (workout) => {
      workout.date = date;
    });
    if (state.edit[id]?.seen) state.edit[id].seen.date = date;
  });
  on.addCase(showActivityIndicator, ({ progress }, { payload: { inProgress, id } }) => {
    // Don't count below 0. A sign-out resets the counter, but requests from before it can still end afterwards.
    progress[id] = Math.max(0, (progress[id] ?? 0) + (inProgress ? 1 : -1));
  });
  on.addCase(storeDailyWorkoutError, (state, { payload: { error, id } }) => {
    state.error[id] = error;
  });
  // Remove workouts with results in the old unit, so that they are loaded again. Keep workouts in progress.
  on.addCase(unitsChanged, ({ data: held, edit, workflow }) => {
    for (const id of Object.keys(held.byId).map(Number)) {
      if (edit[id] || workflow[id] || !hasEnteredStats(held.byId[id][0] ?? {})) continue;
      delete held.byId[id];
      held.allIds = withoutId(held.allIds, id);
    }
  });
  on.addCase(savePastStats, (state, { payload: { id, stats } }) => {
    state.pastStats[id] = stats;
  });
  on.addCase(removePastStats, (state, { payload: { id } }) => {
    delete state.pastStats[id];
  });
  on.addCase(updateImageState, (state, { payload }) => {
    const { workoutId, ...image } = payload.data;
    state.imageStatus[workoutId] = image;
  });

  on.addCase(workoutBrokenRecords, (state, { payload }) => {
    state.brokenRecords = payload;
  });
  on.addCase(removeBrokenRecords, (state) => {
    state.brokenRecords = [];
  });
  on.addCase(workoutMilestone, (state, { payload }) => {
    state.milestone = payload.milestone;
  });
  on.addCase(removeWorkoutMilestone, (state) => {
    state.milestone = null;
  });
  on.addCase(saveSessionUser, (state) => {
    state.brokenRecords = [];
    state.milestone = null;
  });
  on.addCase(workoutCreditProgress, ({ credit }, { payload }) => {
    credit.inProgress = payload;
  });
  on.addCase(workoutCreditEnable, ({ credit }, { payload }) => {
    credit.enabled = payload;
  });

  on.addCase(startEdit, ({ data: held, edit }, { payload: { id, data } }) => {
    const workouts = data.map(completeStats);
    // `seen` is the workout before the user's changes, to compare them with it. Take it from the stored workout,
    // because `data` may already contain sets that are marked as done.
    const seen = held.byId[id]?.[0] ?? data[0];
    edit[id] = { seen, structural: workouts, editable: workouts, autofill: noAutoFill };
  });
  on.addCase(setPlanChanging, ({ edit }, { payload: { id, isPlanChanging } }) => {
    if (edit[id]) edit[id].isPlanChanging = isPlanChanging;
  });
  on.addCase(keepDefinition, ({ edit }, { payload: { id, definition } }) => {
    if (edit[id]) edit[id].definition = definition;
  });
  on.addCase(workoutEndEdit, ({ edit }, { payload: { id } }) => {
    delete edit[id];
  });
  on.addCase(replaceExerciseStats, ({ edit }, { payload: { workoutId, statsByIndex } }) => {
    for (const [index, stats] of Object.entries(statsByIndex)) {
      const exercise = edit[workoutId]?.editable[0]?.exercises?.[Number(index)];
      if (exercise) exercise.stats = stats;
    }
  });
  on.addCase(assignEditStat, ({ edit }, { payload: { workoutId, exerciseIndex, statIndex, statName, value } }) => {
    const stat = edit[workoutId]?.editable[0]?.exercises?.[exerciseIndex]?.stats?.[statIndex];
    if (stat) stat[statName] = value;
  });
  on.addCase(insertExerciseAction, (state, { payload: { id, selectedExercises } }) =>
    changeEdit(state, id, (workout) => {
      const added = selectedExercises.map((exercise) => toEntry(workout, exercise));
      workout.exercises = [...(workout.exercises ?? []), ...added];
    }),
  );
  on.addCase(substituteExerciseAction, (state, { payload: { id, exercise, selectedExercise } }) =>
    changeEdit(state, id, (workout) => {
      const entry = workout.exercises?.find(dailyExerciseById(exercise));
      if (!entry) return;
      const { listTrackingId = selectedExercise.listTrackingId, ...task } = getTask(entry.def);
      entry.def = { ...selectedExercise, ...task, listTrackingId };
      entry.dailyExerciseID = 0;
    }),
  );
  on.addCase(addNewSetActionByIndex, (state, { payload: { workoutId, exerciseIndex } }) =>
    changeEdit(state, workoutId, ({ exercises }) => {
      const exercise = exercises?.[exerciseIndex];
      if (exercise) addSet(exercise, (exercise.stats?.length ?? 0) + 1);
    }),
  );
  on.addCase(addNewSuperSetAction, (state, { payload: { id, superSetID, sets } }) =>
    changeEdit(state, id, (workout) => {
      const isCircuit = workout.type === WorkoutType.WorkoutCircuit;
      if (isCircuit) workout.rounds = sets;
      for (const exercise of workout.exercises ?? []) {
        if (isCircuit || exercise.def.superSetID === superSetID) addSet(exercise, sets);
      }
    }),
  );
  on.addCase(updateFromBuilderAction, (state, { payload: { id, instructions, rounds, exercises } }) =>
    changeEdit(state, id, (workout) => {
      Object.assign(workout, { instructions, rounds });
      workout.exercises = exercises?.map((exercise) => completeExercise(workout, exercise));
    }),
  );

  const changeAutoFill = ({ edit }: WorkoutState, id: number, change: Partial<AutoFill>) => {
    if (edit[id]) edit[id].autofill = { ...noAutoFill, ...edit[id].autofill, ...change };
  };
  on.addCase(setAutoFillState, (state, { payload: { workoutId, isEnabled } }) =>
    changeAutoFill(state, workoutId, { isEnabled }),
  );
  on.addCase(setEditedExerciseAutofill, (state, { payload: { workoutId, exerciseIndex, isEdited } }) => {
    const edited = state.edit[workoutId]?.autofill?.editedExericses;
    changeAutoFill(state, workoutId, { editedExericses: { ...edited, [exerciseIndex]: isEdited } });
  });
  on.addCase(setFocusInputAutoFill, (state, { payload: { workoutId, focusingStat } }) =>
    changeAutoFill(state, workoutId, { focusingStat }),
  );
  on.addCase(resetAutoFillFocusingInput, ({ edit }, { payload: { workoutId } }) => {
    delete edit[workoutId]?.autofill?.focusingStat;
  });

  const changeWorkflow = ({ workflow }: WorkoutState, { payload }: { payload: { id: number } }) => {
    const { id, ...change } = payload;
    workflow[id] = { ...workflow[id], ...change };
  };
  on.addCase(setAppleWatchConnected, changeWorkflow);
  on.addCase(setTrackMode, changeWorkflow);
  on.addCase(workoutDurationData, changeWorkflow);
  on.addCase(setDurationStarted, changeWorkflow);
  on.addCase(clearWorkoutWorkflow, ({ workflow }, { payload: { id } }) => {
    delete workflow[id];
  });
});
