import { workoutStatus } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';
import { isItem } from '@/feature/schedule/calendar/days';
import { seenOf } from '@/feature/schedule/calendar/seenOf';
import { ANY_WORKOUT, type CalendarItem, type WorkoutKind } from '@/feature/schedule/calendar/types';
import type { SeenWorkout } from '@/feature/training/workoutTracker/service';

/**
 * Returns what the user has seen of a workout, which is its row in the calendar or on the home screen. A workout that
 * was opened from a link or a message may have no row.
 */
export const getSeen = (state: RootState, id: number, userID: number): SeenWorkout => {
  const item = { id, type: ANY_WORKOUT } as const;
  const isIt = isItem(id, ANY_WORKOUT);
  const days = [...state.calendar.data, ...state.xolThingsTodo.xolThingsTodoData];
  const day = days.find(({ items }) => items.some(isIt));
  const row = day?.items.find(isIt) as CalendarItem<WorkoutKind> | undefined;
  const [opened] = state.workout.data.byId[id] ?? [];
  const { workoutID = 0 } = row?.detail ?? opened ?? {};
  const { status = workoutStatus.tracked } = seenOf(state, item, opened);
  const { fromProgram } = row ?? opened ?? {};
  return { id, userID, workoutID, date: day?.date ?? opened?.date ?? '', fromProgram, status };
};
