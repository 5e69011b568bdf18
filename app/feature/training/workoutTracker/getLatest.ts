import { catchError, mergeMap, type Observable, throwError } from 'rxjs';
import { type DailyWorkout, workoutStatus } from '@/common/workouts/types';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import type { RootState, Services } from '@/core/store/state';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { type CalendarItem, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';

type Known = Pick<DailyWorkout, 'id' | 'workoutID' | 'date'> & { userID?: number };
type Needed = Pick<Services, 'calendarService' | 'dailyWorkoutService' | 'User'>;

/** Is it a workout of this definition that is done, or else one that is merely planned? */
export const isWorkoutOf = (workoutID: number, isDone: boolean) => (item: CalendarItem) =>
  (item.status !== workoutStatus.scheduled) === isDone &&
  WORKOUT_KINDS.includes(item.type as (typeof WORKOUT_KINDS)[number]) &&
  (item.detail as { workoutID?: number }).workoutID === workoutID;

export const isDeleted = (failure: unknown) => getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED;

/**
 * A day's workout as the server has it by now. One of a program gets another id when it is done: who has opened it before
 * finds it on its day.
 */
export const getLatest$ = (
  { id, workoutID, date, ...workout }: Known,
  state: RootState,
  { calendarService, dailyWorkoutService, User }: Needed,
): Observable<DailyWorkout> => {
  const userID = workout.userID ?? User.getClientContext(state);
  return dailyWorkoutService.getOne$(userID, id).pipe(
    catchError((failure) => {
      if (!isDeleted(failure) || workoutID <= 0) throw failure;
      return calendarService.getDay$(userID, date).pipe(
        mergeMap((day) => {
          const done = day?.items.find(isWorkoutOf(workoutID, true));
          return done ? dailyWorkoutService.getOne$(userID, done.id) : throwError(() => failure);
        }),
      );
    }),
  );
};

/** The same for a change, which reads in its user's name. */
export const getOwnLatest$ = (
  workout: Known,
  state: RootState,
  own: RequestService,
  { User }: Pick<Services, 'User'>,
) =>
  getLatest$(workout, state, {
    User,
    calendarService: new CalendarService(own),
    dailyWorkoutService: new DailyWorkoutService(own),
  });
