import { concat, defer, EMPTY, filter, mergeMap, type Observable, of, tap } from 'rxjs';
import { APIFormat, getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { isToday } from '@/common/dates/dayTitles';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { DEFAULT_ROUNDS } from '@/common/workouts/groups';
import { createStat } from '@/common/workouts/stats';
import { generateID } from '@/common/workouts/trackingIds';
import {
  type DailyWorkout,
  type WorkoutDef,
  type WorkoutExercise,
  WorkoutType,
  workoutStatus,
} from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import {
  showProgress,
  workoutAddFreeStyle,
  workoutAddToPlan,
  workoutBuilderClear,
  workoutBuilderLocalData,
  workoutSaveDailyAndDef,
  workoutSaveDailyWorkout,
  workoutSaveLocalWorkout,
  workoutSaveWorkoutDef,
} from '@/feature/training/workoutBuilder/actions';
import { buildExercises } from '@/feature/training/workoutBuilder/rows';
import { type BuiltWorkout, FREESTYLE } from '@/feature/training/workoutBuilder/types';
import { getWorkoutDef } from '@/feature/training/workoutDef/actions';
import { getDailyWorkout, openDailyWorkout, updateWorkout } from '@/feature/training/workoutTracker/actions';

const { errorSave } = strings.dialogs;

type Built = BuiltWorkout & { type: WorkoutType };

type Close = () => Action[];

/** A notification may have led to another screen meanwhile. The builder then closes when the user returns to it. */
const close = ({ NavigationService: { selectors } }: Services) => [
  ...(selectors.currentScreenName() === RouteNames.WorkoutBuilder ? [navigateBack()] : []),
  workoutBuilderClear(),
];

/**
 * The builder stays as it is when a save fails. What is pressed again while one is under way isn't sent again. An answer can
 * come when the next workout is on the table, which it must leave alone, or when another client is in view, whom it doesn't
 * concern.
 */
const saving =
  (
    action: { type: string; match: (one: any) => boolean } & (() => Action),
    save: (workout: Built, state: RootState, services: Services, close: Close) => Observable<Action>,
  ): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(action),
      mergeMap(() => {
        const state = getState();
        const { workout } = state.workoutBuilder;
        if (workout.inProgress) return EMPTY;
        const isOnTable = () => {
          const { mode, name, dates, originalData } = getState().workoutBuilder.workout;
          const isSame = mode === workout.mode && name === workout.name;
          return isSame && dates === workout.dates && originalData === workout.originalData;
        };
        const isInView = () => services.User.id(getState()) === services.User.id(state);
        const built = { ...workout, type: workout.type ?? WorkoutType.WorkoutRegular };
        return concat<Action[]>(
          of(showProgress(true)),
          save(built, state, services, () => (isOnTable() ? close(services) : [])).pipe(
            filter(isInView),
            catchFailure(showInfo(errorSave)),
          ),
          defer(() => (isOnTable() ? of(showProgress(false)) : EMPTY)),
        );
      }),
    );

const build = ({ data, type, rounds, instructions }: Built) => ({
  rounds,
  instructions,
  exercises: buildExercises(data, type, rounds),
});

const buildNew = (workout: Built, state: RootState, { User }: Services) => {
  const { firstName, lastName } = User.profile(state, User.id(state, true));
  return {
    userID: User.id(state),
    type: workout.type,
    createdBy: { id: User.id(state, true), firstName, lastName },
    ...build({ ...workout, rounds: workout.rounds ?? DEFAULT_ROUNDS }),
  };
};

const addToPlan = saving(workoutAddToPlan, (workout, state, services, closeBuilder) => {
  const trainingPlanID = workout.trainingPlanID ?? 0;
  const workoutDef = { ...buildNew(workout, state, services), name: workout.name };
  return services.trainingPlanService
    .addWorkout$({ trainingPlanID, workoutDef })
    .pipe(mergeMap(() => [...closeBuilder(), fetchTrainingPlanWorkouts(trainingPlanID)]));
});

const addFreeStyleEpic = saving(workoutAddFreeStyle, (workout, state, services, closeBuilder) => {
  const { dates = [] } = workout;
  const day = dates.length === 1 ? dates[0] : undefined;
  const isDone = day !== undefined && dayjs(day).isBefore(dayjs(), 'day');
  const dailyWorkouts = dates.map((date) => ({
    id: 0,
    workoutID: 0,
    name: strings.workoutBuilder.workoutOfTheDay,
    date: getFormattedDate(date, APIFormat),
    status: isDone ? workoutStatus.tracked : workoutStatus.scheduled,
    style: FREESTYLE,
    tags: [],
    trackingStats: {},
    ...buildNew(workout, state, services),
  }));
  return services.dailyWorkoutService
    .set$({ dailyWorkouts })
    .pipe(
      mergeMap(({ data: { dailyWorkoutIDs } }) => [
        ...closeBuilder(),
        refreshCalendar(),
        ...(day !== undefined && isToday(day)
          ? [openDailyWorkout({ id: String(dailyWorkoutIDs[0]), qlUsageInfo: { from: EVENT_FROM.CALENDAR } })]
          : []),
      ]),
    );
});

const saveWorkoutDefEpic = saving(workoutSaveWorkoutDef, (workout, _state, services, closeBuilder) => {
  const original = workout.originalData as WorkoutDef;
  const planId = workout.trainingPlanID ?? null;
  return services.workoutDefService
    .set$({ ...original, ...build(workout) })
    .pipe(
      mergeMap(() => [
        ...closeBuilder(),
        getWorkoutDef({ id: original.id, planId }),
        fetchTrainingPlanWorkouts(planId ?? undefined),
      ]),
    );
});

const saveDay = (workout: DailyWorkout, services: Services, closeBuilder: Close) =>
  services.dailyWorkoutService.set$({ dailyWorkouts: [workout] }).pipe(
    tap(() => services.AppleWatch.sendUpdateWorkoutDetails(workout.id)),
    mergeMap(({ data: { dailyWorkoutIDs } }) => {
      const [id] = dailyWorkoutIDs;
      return [...closeBuilder(), id === workout.id ? getDailyWorkout(id) : updateWorkout(id, workout.id)];
    }),
  );

/** Says whether this day has instructions of its own. */
const saveDayAlone = (workout: Built, services: Services, closeBuilder: Close) => {
  const original = workout.originalData as DailyWorkout;
  const hasOverride = workout.instructions !== (original.instructions ?? '');
  return saveDay({ ...original, ...build(workout), hasOverride }, services, closeBuilder);
};

const saveDailyWorkoutEpic = saving(workoutSaveDailyWorkout, (workout, _state, services, closeBuilder) =>
  saveDayAlone(workout, services, closeBuilder),
);

/** A definition holds no results, and doesn't know of the day. */
const withoutResults = ({ def, stats }: WorkoutExercise): WorkoutExercise => ({
  def,
  stats: stats?.map(({ setID }) => createStat(setID)),
});

const saveDailyAndDefEpic = saving(workoutSaveDailyAndDef, (workout, state, services, closeBuilder) => {
  const id = workout.trainingPlanID ?? 0;
  if (id <= 0) return saveDayAlone(workout, services, closeBuilder);

  const original = workout.originalData as DailyWorkout;
  const built = build({ ...workout, instructions: workout.instructions || (original.instructions ?? '') });
  const planId = state.workoutDef.data[id]?.planId ?? null;
  const saveDefinition = services.workoutDefService
    .set$({ id, ...built, exercises: built.exercises.map(withoutResults) })
    .pipe(mergeMap(() => [getWorkoutDef({ id, planId }), fetchTrainingPlanWorkouts(planId ?? undefined)]));
  return concat<Action[]>(
    saveDefinition,
    defer(() => saveDay({ ...original, ...built }, services, closeBuilder)),
  );
});

/** The tracker has no other names for entries that the server doesn't know yet. */
const withTrackingId = (entry: WorkoutExercise): WorkoutExercise => ({
  ...entry,
  def: { ...entry.def, listTrackingId: generateID() },
});

const saveLocalChangesEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(workoutSaveLocalWorkout),
    mergeMap(() => {
      const { workout } = getState().workoutBuilder;
      const { type } = workout;
      if (!type) return [];
      const { exercises, ...built } = build({ ...workout, type });
      return [...close(services), workoutBuilderLocalData({ ...built, exercises: exercises.map(withTrackingId) })];
    }),
  );

export const saveEpics = combineEpics(
  addToPlan,
  addFreeStyleEpic,
  saveWorkoutDefEpic,
  saveDailyWorkoutEpic,
  saveLocalChangesEpic,
  saveDailyAndDefEpic,
);
