import type { DurationSnapshot } from '@/common/workouts/durationModule';
import type {
  BrokenRecord,
  DailyWorkout,
  Exercise,
  ExerciseDef,
  StatName,
  WorkoutDef,
  WorkoutExercise,
  WorkoutSetStat,
  WorkoutStatus,
} from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type { UsageParams } from '@/core/usage/types';
import type { MoveItem } from '@/feature/schedule/calendar/types';
import type { RatedSave } from '@/feature/training/exertion/types';
import type { HandedBack } from '@/feature/training/workoutBuilder/types';
import type { SeenWorkout } from '@/feature/training/workoutTracker/service';
import type { StatField } from '@/feature/training/workoutTracker/stats/types';
import type {
  PastStats,
  StatInputValue,
  TrackMode,
  WorkoutDefToOpen,
  WorkoutToSave,
} from '@/feature/training/workoutTracker/types';
import type { ThumbnailQuality } from '@/ui/video/types';

// Actions that open a workout

type WorkoutToOpen = {
  id: number | string;
  /** The id of the client, if a trainer opens the client's workout. */
  clientID?: number;
  /** The group message that contains the workout. */
  messageID?: number | null;
  /** True if the workout was added to the day only to start it now. It is then deleted if the user doesn't finish it. */
  discardSchedule?: boolean;
  qlUsageInfo?: UsageParams;
};
/** Opens a workout that is planned for a day or already done. */
export const openDailyWorkout = createAction<WorkoutToOpen>('OPEN_DAILY_WORKOUT');
/**
 * Loads a day's workout. With `inPlace`, the stored workout stays on screen until the response, so that the user can
 * already start it. If `messageID` is missing, the stored `messageID` isn't changed.
 */
export const getDailyWorkout = createAction('GET_DAILY_WORKOUT', (id: number, messageID?: number | null) => ({
  payload: { id, messageID },
}));
/** Reloads a workout after a save, which can give it a new id. */
export const updateWorkout = createAction('UPDATE_DAILY_WORKOUT', (id: number, previousId: number) => ({
  payload: { id, previousId },
}));
export const openWorkoutInterval = createAction<{ id: number; messageID?: number | null }>('OPEN_WORKOUT_INTERVAL');
export const startWorkoutFromBeginning = createAction<{ id: number }>('START_WORKOUT_FROM_BEGINNING');
/** Continues a workout that was started from a group message. */
export const quickResumeDailyWorkout = createAction<{ messageID: number; dailyID: number }>(
  'QUICK_RESUME_DAILY_WORKOUT',
);
/** Opens the template of a workout, which isn't planned for a day yet. */
export const openWorkoutDef = createAction<WorkoutDefToOpen>('OPEN_WORKOUT_DEF');

// Saves a workout. If this completes the workout, asks the client for a rating first.

/** Saves a workout. If this completes it, the user rates it first. */
export const saveDailyWorkoutWithRpe = createAction<RatedSave>('SAVE_DAILY_WORKOUT_WITH_RPE');
/** Saves a workout without a rating. */
export const saveDailyWorkout = createAction<Pick<RatedSave, 'data' | 'status'>>('SAVE_DAILY_WORKOUT');
export const saveExerciseNote = createAction<{ id: number; note: string }>('SAVE_EXERCISE_NOTE');

/** Leaves a workout that was opened from a group message. Deletes it if it was added only to start it now. */
export const discardDailyWorkoutFromWOD = createAction(
  'DISCARD_DAILY_WORKOUT_FROM_WOD',
  (workoutID: number, messageID: number | null | undefined, status: WorkoutStatus) => ({
    payload: { workoutID, messageID, status },
  }),
);
/** Closes the workout on the phone, because the watch has taken it over. */
export const closeDailyWorkoutFromWatch = createAction('CLOSE_DAILY_WORKOUT_FROM_WATCH', (workoutID: number) => ({
  payload: { workoutID },
}));
/** Saves a workout that the user has ended on the watch, because the watch can't save it itself. */
export const finishDailyWorkoutFromWatch = createAction('FINISH_DAILY_WORKOUT_FROM_WATCH', (data: WorkoutToSave[]) => ({
  payload: { data },
}));

// Actions that move, delete or complete the workout of a day

export const MOVE_DAILY_WORKOUT = 'MOVE_DAILY_WORKOUT';
/** Moves a workout to another day. The item's `type` is renamed to `kind`, because the action has a `type` of its own. */
export const moveDailyWorkout = ({ type: kind, ...item }: MoveItem) => ({ ...item, kind, type: MOVE_DAILY_WORKOUT });
/** Deletes the open workout and closes its screen. */
export const deleteDailyWorkout = createAction('DELETE_DAILY_WORKOUT', (id: number) => ({ payload: { id } }));
/**
 * Deletes a workout without asking the user. `seen` is the workout as the user has seen it: if the server has other
 * results, the workout isn't deleted. Without `seen`, it is deleted only if nobody has done it yet.
 */
export const deleteDailyWorkoutCalendar = createAction(
  'DELETE_DAILY_WORKOUT_CALENDAR',
  (id: number | string, seen?: SeenWorkout) => ({ payload: { id, seen } }),
);
/** Marks a workout as done or as planned. */
export const setStatusDailyWorkout = createAction<{ id: number | string; status: 'scheduled' | 'tracked' }>(
  'SET_STATUS_DAILY_WORKOUT',
);

// Actions that add or replace exercises during a workout

type ExerciseSearch = {
  workoutId: number;
  /** True if the selected exercise replaces another one. Otherwise the user can select several exercises to add. */
  singleChoice?: boolean;
  /** The name of the exercise to replace. It is the initial search text. */
  phrase?: string;
  /** The id of the exercise to replace. */
  substituteExId?: number;
  /** Identifies the exercise to replace within the workout. */
  exerciseExId?: number | string;
};
export const showSearchExercise = createAction<ExerciseSearch>('SHOW_SEARCH_EXERCISE');
/**
 * Adds the selected exercises of the search to the workout. With `singleChoice`, the selected exercise replaces the
 * exercise `exerciseExId` instead.
 */
export const workoutTrackerEdit = createAction(
  'WORKOUT_TRACKER_EDIT',
  (workoutId?: number, exerciseExId?: number | string, singleChoice = false) => ({
    payload: { workoutId, exerciseExId, singleChoice },
  }),
);
/** Replaces an exercise of the workout with the exercise `exerciseId`, without a search. */
export const workoutDirectSubstitute = createAction(
  'WORKOUT_DIRECT_SUBSTITUTE',
  (exerciseId: number, exerciseExId?: number | string, workoutId?: number) => ({
    payload: { exerciseId, exerciseExId, workoutId },
  }),
);

// Actions that change the loaded workouts in the store

export const fetchDailyWorkoutDataSuccess = createAction(
  'FETCH_DAILY_WORKOUT_DATA_SUCCESS',
  (data: { dailyWorkouts: DailyWorkout[] }, id: number) => ({ payload: { data, id } }),
);
export const dailyWorkoutRemoved = createAction('DAILY_WORKOUT_REMOVED', (id: number) => ({ payload: { id } }));
export const dailyWorkoutMoved = createAction('DAILY_WORKOUT_MOVED', (id: number, date: string) => ({
  payload: { id, date },
}));
/** Counts the pending requests for a workout. Dispatched at the start and at the end of each request. */
export const showActivityIndicator = createAction('SHOW_ACTIVITY_INDICATOR', (inProgress: boolean, id: number) => ({
  payload: { inProgress, id },
}));
export const storeDailyWorkoutError = createAction('STORE_DAILY_WORKOUT_ERROR', (error: ErrorType, id: number) => ({
  payload: { error, id },
}));
export const savePastStats = createAction<{ id: number; stats: Record<number, PastStats> }>('SAVE_PAST_STATS');
export const removePastStats = createAction('REMOVE_PAST_STATS', (id: number) => ({ payload: { id } }));

type WorkoutImage = { workoutId: number; exerciseId: number; path: string };
export const updateImageState = createAction('UPDATE_IMAGE_STATE', (data: WorkoutImage) => ({ payload: { data } }));
/** Downloads an exercise's picture. */
export const getWorkoutExerciseImage = createAction<{
  size: ThumbnailQuality;
  exercise: Exercise;
  workoutId: number;
}>('GET_WORKOUT_EXERCISE_IMAGE');

export const workoutBrokenRecords = createAction<BrokenRecord[]>('WORKOUT_BROKEN_RECORDS');
export const removeBrokenRecords = createAction('REMOVE_BROKEN_RECORDS');
export const workoutMilestone = createAction('WORKOUT_MILESTONE', (milestone: number | null) => ({
  payload: { milestone },
}));
export const removeWorkoutMilestone = createAction('REMOVE_WORKOUT_MILESTONE');

export const workoutCreditProgress = createAction<boolean>('WORKOUT_CREDIT_PROGRESS');
export const workoutCreditEnable = createAction<boolean>('WORKOUT_CREDIT_ENABLED');

// Actions that change a workout while the user enters its results

/** Starts an edit, in which the user enters the results of a workout. */
export const startEdit = createAction('WORKOUT_START_EDIT', (id: number, data: DailyWorkout[]) => ({
  payload: { id, data },
}));
/** Stores whether the changed exercises are also saved in the training plan, and not only for this day. */
export const setPlanChanging = createAction('SET_PLAN_CHANGING', (id: number, isPlanChanging: boolean) => ({
  payload: { id, isPlanChanging },
}));
/**
 * Stores the workout's template from the training plan, which the code calls its definition, as it was before the
 * user's changes.
 */
export const keepDefinition = createAction('KEEP_DEFINITION', (id: number, definition: WorkoutDef) => ({
  payload: { id, definition },
}));
export const workoutEndEdit = createAction('WORKOUT_END_EDIT', (id: number) => ({ payload: { id } }));

export const assignEditStat = createAction(
  'ASSIGN_EDIT_STAT',
  (workoutId: number, exerciseIndex: number, statIndex: number, statName: StatName, value: StatInputValue) => ({
    payload: { workoutId, exerciseIndex, statIndex, statName, value },
  }),
);
/** Replaces the results of several exercises, by their positions. */
export const replaceExerciseStats = createAction(
  'REPLACE_EXERCISE_STATS',
  (workoutId: number, statsByIndex: Record<number, WorkoutSetStat<StatInputValue>[]>) => ({
    payload: { workoutId, statsByIndex },
  }),
);

/** Adds exercises to the workout. Each has a temporary id, `listTrackingId`, because it has no id from the server yet. */
export const insertExerciseAction = createAction<{ id: number; selectedExercises: ExerciseDef[] }>('INSERT_EXERCISE');
type Substitution = {
  id: number;
  /** The exercise to replace, with its results. */
  exercise: WorkoutExercise;
  /** The position of the exercise to replace. */
  exerciseIndex: number;
  selectedExercise: ExerciseDef;
};
export const substituteExerciseAction = createAction<Substitution>('SUBSTITUTE_EXERCISE');
export const addNewSetActionByIndex = createAction<{ workoutId: number; exerciseIndex: number }>('ADD_NEW_SET');
/** Adds a set or round to a group. `sets` is the new number. */
export const addNewSuperSetAction = createAction<{ id: number; superSetID: number; sets: number }>('ADD_NEW_SUPER_SET');
/** Applies the exercises that the user has changed in the workout builder. */
export const updateFromBuilderAction = createAction<HandedBack & { id: number }>('UPDATE_FROM_BUILDER');

export const setAutoFillState = createAction('SET_AUTO_FILL_STATE', (workoutId: number, isEnabled: boolean) => ({
  payload: { workoutId, isEnabled },
}));
export const setEditedExerciseAutofill = createAction(
  'SET_EDITED_EXERCISE_AUTOFILL',
  (workoutId: number, exerciseIndex: number, isEdited: boolean) => ({
    payload: { workoutId, exerciseIndex, isEdited },
  }),
);
export const setFocusInputAutoFill = createAction(
  'SET_FOCUS_INPUT_AUTO_FILL',
  (workoutId: number, focusingStat: StatField & { statValue?: StatInputValue }) => ({
    payload: { workoutId, focusingStat },
  }),
);
export const resetAutoFillFocusingInput = createAction('RESET_AUTO_FILL_FOCUSING_INPUT', (workoutId: number) => ({
  payload: { workoutId },
}));

export const setAppleWatchConnected = createAction(
  'APPLE_WATCH_CONNECTED',
  (id: number, appleWatchConnected: boolean) => ({ payload: { id, appleWatchConnected } }),
);
export const setTrackMode = createAction('TRACK_MODE', (id: number, trackMode: TrackMode) => ({
  payload: { id, trackMode },
}));
export const workoutDurationData = createAction('WORKOUT_DURATION_DATA', (id: number, duration: DurationSnapshot) => ({
  payload: { id, duration },
}));
export const setDurationStarted = createAction('DURATION_STARTED', (id: number, durationStarted: boolean) => ({
  payload: { id, durationStarted },
}));
export const clearWorkoutWorkflow = createAction('WORKOUT_WORKFLOW_CLEAR', (id: number) => ({ payload: { id } }));
