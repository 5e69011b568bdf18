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

// Opening

type WorkoutToOpen = {
  id: number | string;
  /** Whose it is, where a trainer opens it. */
  clientID?: number;
  /** The group message that it comes from. */
  messageID?: number | null;
  /** It was planned for this alone, and is deleted again when it isn't done. */
  discardSchedule?: boolean;
  qlUsageInfo?: UsageParams;
};
/** Opens a workout that is planned for a day, or was done on it. */
export const openDailyWorkout = createAction<WorkoutToOpen>('OPEN_DAILY_WORKOUT');
/**
 * Loads a day's workout. A screen that opens asks for it with `inPlace`, so that the stored one can be read and begun meanwhile.
 * Without a `messageID` the workout keeps the message that it was opened from.
 */
export const getDailyWorkout = createAction('GET_DAILY_WORKOUT', (id: number, messageID?: number | null) => ({
  payload: { id, messageID },
}));
/** Shows what the server has made of a saved workout: a save can give it a new id. */
export const updateWorkout = createAction('UPDATE_DAILY_WORKOUT', (id: number, previousId: number) => ({
  payload: { id, previousId },
}));
export const openWorkoutInterval = createAction<{ id: number; messageID?: number | null }>('OPEN_WORKOUT_INTERVAL');
export const startWorkoutFromBeginning = createAction<{ id: number }>('START_WORKOUT_FROM_BEGINNING');
/** Goes on with a workout that came in a group message. */
export const quickResumeDailyWorkout = createAction<{ messageID: number; dailyID: number }>(
  'QUICK_RESUME_DAILY_WORKOUT',
);
/** Opens a workout that is not planned for a day yet. */
export const openWorkoutDef = createAction<WorkoutDefToOpen>('OPEN_WORKOUT_DEF');

// Saving

/** Saves a workout. One that is done by it is rated first. */
export const saveDailyWorkoutWithRpe = createAction<RatedSave>('SAVE_DAILY_WORKOUT_WITH_RPE');
/** The same without a rating. */
export const saveDailyWorkout = createAction<Pick<RatedSave, 'data' | 'status'>>('SAVE_DAILY_WORKOUT');
export const saveExerciseNote = createAction<{ id: number; note: string }>('SAVE_EXERCISE_NOTE');

/** Leaves a workout that came in a group message. What was planned for its start alone is deleted. */
export const discardDailyWorkoutFromWOD = createAction(
  'DISCARD_DAILY_WORKOUT_FROM_WOD',
  (workoutID: number, messageID: number | null | undefined, status: WorkoutStatus) => ({
    payload: { workoutID, messageID, status },
  }),
);
/** The watch has taken the workout over. */
export const closeDailyWorkoutFromWatch = createAction('CLOSE_DAILY_WORKOUT_FROM_WATCH', (workoutID: number) => ({
  payload: { workoutID },
}));
/** The workout was ended on a watch that can't save it. */
export const finishDailyWorkoutFromWatch = createAction('FINISH_DAILY_WORKOUT_FROM_WATCH', (data: WorkoutToSave[]) => ({
  payload: { data },
}));

// Days

export const MOVE_DAILY_WORKOUT = 'MOVE_DAILY_WORKOUT';
/** The item's fields stand beside the action's type, so its kind goes by another name. */
export const moveDailyWorkout = ({ type: kind, ...item }: MoveItem) => ({ ...item, kind, type: MOVE_DAILY_WORKOUT });
/** Deletes the workout that is open, and leaves it. */
export const deleteDailyWorkout = createAction('DELETE_DAILY_WORKOUT', (id: number) => ({ payload: { id } }));
/** Deletes a workout without a word: one that is still planned, unless something else was `seen`. */
export const deleteDailyWorkoutCalendar = createAction(
  'DELETE_DAILY_WORKOUT_CALENDAR',
  (id: number | string, seen?: SeenWorkout) => ({ payload: { id, seen } }),
);
/** Marks a workout as done, or as planned again. */
export const setStatusDailyWorkout = createAction<{ id: number | string; status: 'scheduled' | 'tracked' }>(
  'SET_STATUS_DAILY_WORKOUT',
);

// Changing the exercises of a workout that is under way

type ExerciseSearch = {
  workoutId: number;
  /** One exercise takes another one's place; else any number of them are added. */
  singleChoice?: boolean;
  /** The name of the exercise to replace, its id, and that of its entry. */
  phrase?: string;
  substituteExId?: number;
  exerciseExId?: number | string;
};
export const showSearchExercise = createAction<ExerciseSearch>('SHOW_SEARCH_EXERCISE');
/** Puts the exercises that were picked in the search into the workout, or the first of them in an entry's place. */
export const workoutTrackerEdit = createAction(
  'WORKOUT_TRACKER_EDIT',
  (workoutId?: number, exerciseExId?: number | string, singleChoice = false) => ({
    payload: { workoutId, exerciseExId, singleChoice },
  }),
);
/** Puts an exercise in an entry's place at once. */
export const workoutDirectSubstitute = createAction(
  'WORKOUT_DIRECT_SUBSTITUTE',
  (exerciseId: number, exerciseExId?: number | string, workoutId?: number) => ({
    payload: { exerciseId, exerciseExId, workoutId },
  }),
);

// What the slice keeps of fetched workouts

export const fetchDailyWorkoutDataSuccess = createAction(
  'FETCH_DAILY_WORKOUT_DATA_SUCCESS',
  (data: { dailyWorkouts: DailyWorkout[] }, id: number) => ({ payload: { data, id } }),
);
export const dailyWorkoutRemoved = createAction('DAILY_WORKOUT_REMOVED', (id: number) => ({ payload: { id } }));
export const dailyWorkoutMoved = createAction('DAILY_WORKOUT_MOVED', (id: number, date: string) => ({
  payload: { id, date },
}));
/** Every request for a workout begins and ends with one. */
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
/** Fetches an exercise's picture onto the phone. */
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

// What the slice keeps of a workout that is under way

/** Begins to write down the results of a workout. */
export const startEdit = createAction('WORKOUT_START_EDIT', (id: number, data: DailyWorkout[]) => ({
  payload: { id, data },
}));
/** Keeps with the edit whether its exercises are meant for the training phase, too. */
export const setPlanChanging = createAction('SET_PLAN_CHANGING', (id: number, isPlanChanging: boolean) => ({
  payload: { id, isPlanChanging },
}));
/** What the training phase's workout is like before it changes, too. */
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
/** Gives exercises, named by their places, other values. */
export const replaceExerciseStats = createAction(
  'REPLACE_EXERCISE_STATS',
  (workoutId: number, statsByIndex: Record<number, WorkoutSetStat<StatInputValue>[]>) => ({
    payload: { workoutId, statsByIndex },
  }),
);

/** Exercises that come into the workout carry a `listTrackingId`, since the server hasn't named their entries yet. */
export const insertExerciseAction = createAction<{ id: number; selectedExercises: ExerciseDef[] }>('INSERT_EXERCISE');
type Substitution = {
  id: number;
  /** The entry that gives way, and its place. */
  exercise: WorkoutExercise;
  exerciseIndex: number;
  selectedExercise: ExerciseDef;
};
export const substituteExerciseAction = createAction<Substitution>('SUBSTITUTE_EXERCISE');
export const addNewSetActionByIndex = createAction<{ workoutId: number; exerciseIndex: number }>('ADD_NEW_SET');
/** Gives a group one more set or round; `sets` counts it. */
export const addNewSuperSetAction = createAction<{ id: number; superSetID: number; sets: number }>('ADD_NEW_SUPER_SET');
/** Takes over what the workout builder has made of the exercises. */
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
