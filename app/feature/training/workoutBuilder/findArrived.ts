import { map, mergeMap, type Observable, of } from 'rxjs';
import type { DailyWorkout, Workout, WorkoutDef } from '@/common/workouts/types';
import type { Services } from '@/core/store/state';
import type { CalendarItem } from '@/feature/schedule/calendar/types';

/*
 * The answer to a new workout can get lost, or come when the app was killed. Whoever then saves once more finds here what
 * the server has, so that it isn't there twice.
 */

const exercisesOf = ({ exercises = [] }: Pick<Workout, 'exercises'>) => exercises.map(({ def }) => def.id).join();

/** A workout that was built for some days alone, and is none of those that were `known` there. */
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
 * A workout that was built for a phase, in which no other one has its name. It may also be a colleague's, whose exercises it is
 * to keep.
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
