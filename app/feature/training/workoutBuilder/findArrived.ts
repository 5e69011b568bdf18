import { map, mergeMap, type Observable, of } from 'rxjs';
import type { DailyWorkout, Workout, WorkoutDef } from '@/common/workouts/types';
import type { Services } from '@/core/store/state';
import type { CalendarItem } from '@/feature/schedule/calendar/types';

/* Finds a new workout that was saved without a response, for example because the app was killed. A repeated save then
   doesn't create it twice. */

const exercisesOf = ({ exercises = [] }: Pick<Workout, 'exercises'>) => exercises.map(({ def }) => def.id).join();

/**
 * If the response for a new workout got lost, checks whether the server has added the workout to its days. Ignores the
 * workouts in `known`, which were already there before.
 */
export const findArrivedDays$ = (
  workouts: Pick<DailyWorkout, 'date' | 'name' | 'type' | 'exercises'>[],
  known: number[],
  userID: number,
  { calendarService, dailyWorkoutService }: Pick<Services, 'calendarService' | 'dailyWorkoutService'>,
): Observable<DailyWorkout[]> => {
  const [{ name, type }] = workouts;
  const dates = workouts.map(({ date }) => date).sort();
  const isLike = (item: CalendarItem) => item.type === type && item.title === name && !known.includes(item.id);
  return calendarService.getCalendarData$(userID, dates[0], dates.at(-1) ?? dates[0]).pipe(
    mergeMap(({ calendar }) => {
      const found = calendar.filter(({ date }) => dates.includes(date)).flatMap(({ items }) => items.filter(isLike));
      if (!found.length) return of([]);
      const ids = found.map(({ id }) => Number(id));
      return dailyWorkoutService.get$(userID, ids).pipe(map(({ data }) => data.dailyWorkouts));
    }),
    map((found) => found.filter((workout) => exercisesOf(workout) === exercisesOf(workouts[0]))),
  );
};

/**
 * If the response for a new workout got lost, looks for the workout in the phase. Its name is unique there. Ignores a
 * workout by another trainer, because its exercises must not be overwritten.
 */
export const findArrivedDefinition$ = (
  name: string,
  phaseID: number,
  { userID, ownID }: { userID: number; ownID: number },
  { trainingPlanService, workoutDefService }: Pick<Services, 'trainingPlanService' | 'workoutDefService'>,
): Observable<WorkoutDef | undefined> =>
  trainingPlanService.getWorkoutDefList$(userID, phaseID, undefined, undefined, undefined, 'lastModified').pipe(
    mergeMap(({ data }) => {
      const id = data.workouts.find((workout) => workout.name === name)?.id;
      return id === undefined ? of(undefined) : workoutDefService.getOne$(userID, id);
    }),
    map((found) => ((found?.createdBy?.id ?? ownID) === ownID ? found : undefined)),
  );
