import { createAction } from '@/core/store/action';
import type { MoveItem } from '@/feature/calendar/types';
import type { WorkoutDefToOpen } from '@/feature/workoutTracker/types';

type WorkoutToOpen = { id: string; qlUsageInfo?: { from: string } };

/** Opens a workout that is planned for a day, or was done on it. */
export const openDailyWorkout = createAction<WorkoutToOpen>('OPEN_DAILY_WORKOUT');

/** Fetches a day's workout anew. */
export const getDailyWorkout = createAction('GET_DAILY_WORKOUT', (id: number, messageID: number | null = null) => ({
  payload: { id, messageID },
}));

export const MOVE_DAILY_WORKOUT = 'MOVE_DAILY_WORKOUT';
/** The item's fields stand beside the action's type, so its kind goes by another name. */
export const moveDailyWorkout = ({ type: kind, ...item }: MoveItem) => ({ ...item, kind, type: MOVE_DAILY_WORKOUT });
export const deleteDailyWorkoutCalendar = createAction('DELETE_DAILY_WORKOUT_CALENDAR', (id: number | string) => ({
  payload: { id },
}));
/** Marks a workout as done, or as planned again. */
export const setStatusDailyWorkout = createAction<{ id: number | string; status: 'scheduled' | 'tracked' }>(
  'SET_STATUS_DAILY_WORKOUT',
);

/** Opens a workout that is not planned for a day yet. */
export const openWorkoutDef = createAction<WorkoutDefToOpen>('OPEN_WORKOUT_DEF');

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
