import { concatMap, from, map, mergeMap, type Observable, of, tap, toArray } from 'rxjs';
import { APIFormat, getFormattedDate } from '@/common/dates/dateHelpers';
import { isToday } from '@/common/dates/dayTitles';
import { navigateBack } from '@/common/navigation/actions';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { endForm } from '@/common/workflow/endForm';
import { DEFAULT_ROUNDS } from '@/common/workouts/groups';
import { createStat } from '@/common/workouts/stats';
import { generateID } from '@/common/workouts/trackingIds';
import {
  type DailyWorkout,
  type Workout,
  type WorkoutDef,
  type WorkoutExercise,
  WorkoutType,
  workoutStatus,
} from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, ifConnected } from '@/core/requests/helpers';
import { changesOf } from '@/core/server/mergeEdit';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { EVENT_FROM } from '@/core/usage/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import {
  workoutAddFreeStyle,
  workoutAddToPlan,
  workoutBuilderClear,
  workoutBuilderLocalData,
  workoutSaveDailyAndDef,
  workoutSaveDailyWorkout,
  workoutSaveLocalWorkout,
  workoutSaveWorkoutDef,
} from '@/feature/training/workoutBuilder/actions';
import { findArrivedDays$, findArrivedDefinition$ } from '@/feature/training/workoutBuilder/findArrived';
import { buildExercises, convertExercisesToData } from '@/feature/training/workoutBuilder/rows';
import { type BuiltWorkout, FREESTYLE } from '@/feature/training/workoutBuilder/types';
import { getWorkoutDef } from '@/feature/training/workoutDef/actions';
import { openDailyWorkout, updateWorkout } from '@/feature/training/workoutTracker/actions';
import { getOwnLatest$ } from '@/feature/training/workoutTracker/getLatest';
import { type Created, DailyWorkoutService, type DayChange } from '@/feature/training/workoutTracker/service';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

const { errorSave } = strings.dialogs;

type Built = BuiltWorkout & { type: WorkoutType };

/**
 * Returns the actions to dispatch after a save. `isThere` is false if the user has left the builder. The actions must
 * then not open a screen.
 */
type Follow = (isThere: boolean) => Action[];

/**
 * Creates an epic that saves the workout in the builder. If the trainer selects another client before the response, the
 * actions that follow the save aren't dispatched.
 */
const saving =
  (
    action: { type: string; match: (one: any) => boolean } & (() => Action),
    save: (workout: Built, store: StoreHandle, services: Services) => Observable<Follow>,
  ): Epic =>
  (actions, store, services) =>
    actions.pipe(
      ofType(action),
      mergeMap(() => {
        const state = store.getState();
        const { workout } = state.workoutBuilder;
        const isInView = () => services.User.id(store.getState()) === services.User.id(state);
        return save({ ...workout, type: workout.type ?? WorkoutType.WorkoutRegular }, store, services).pipe(
          endForm(services, (follow, isThere) => (isInView() ? follow(isThere) : [])),
          catchFailure(showInfo(errorSave)),
          ifConnected,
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

/**
 * Adds a new workout to a phase. If the response to an earlier save got lost, the server may already have the workout.
 * Then merges the user's later changes into it.
 */
const addToPlan = saving(workoutAddToPlan, (workout, { getState }, services) => {
  const state = getState();
  const { name, trainingPlanID: planID } = workout;
  const trainingPlanID = planID ?? 0;
  const workoutDef = { ...buildNew(workout, state, services), name };
  const { rounds, instructions, exercises } = workoutDef;
  const { workoutDefService, User } = services;
  const users = { userID: User.id(state), ownID: User.id(state, true) };
  const look = {
    duplicateKey: { trainingPlanID, name },
    find$: () => findArrivedDefinition$(name, trainingPlanID, users, services),
  };
  return services.trainingPlanService.addWorkout$({ trainingPlanID, workoutDef }, look).pipe(
    mergeMap((arrived): Observable<unknown> => {
      if (!arrived) return of(arrived);
      const edit = { seen: buildUnchanged(arrived), edited: { rounds, instructions, exercises } };
      return workoutDefService.set$(users.userID, arrived.id, edit, buildUnchanged);
    }),
    map(() => () => [fetchTrainingPlanWorkouts(trainingPlanID)]),
  );
});

/**
 * Adds the given results to an exercise. Also keeps the sets without results, because the server deletes all sets that
 * aren't in the request.
 */
const withResults = (entry: WorkoutExercise, results: WorkoutExercise['stats'] = []): WorkoutExercise => {
  const open = entry.stats?.filter(({ setID }) => !results.some((result) => result.setID === setID)) ?? [];
  return { ...entry, stats: [...results, ...open].sort((one, other) => one.setID - other.setID) };
};

const addFreeStyleEpic = saving(workoutAddFreeStyle, (workout, { getState }, services) => {
  const state = getState();
  const { dates = [], isDone } = workout;
  const { dailyWorkoutService, User } = services;
  const day = dates.length === 1 ? dates[0] : undefined;
  const built = {
    workoutID: 0,
    name: strings.workoutBuilder.workoutOfTheDay,
    style: FREESTYLE,
    tags: [],
    ...buildNew(workout, state, services),
  };
  const dailyWorkouts = dates.map((date) => ({
    ...built,
    date: getFormattedDate(date, APIFormat),
    status: isDone ? workoutStatus.tracked : workoutStatus.scheduled,
    trackingStats: {},
  }));
  /**
   * Changes a workout that an earlier save has already added, although its response got lost. The client may have done
   * the workout since, so keeps its status and its results.
   */
  const changeArrived$ = (arrived: DailyWorkout) => {
    const { rounds, instructions } = built;
    const exercises = built.exercises.map((entry, index) => {
      const { dailyExerciseID, stats } = arrived.exercises?.[index] ?? {};
      return withResults({ ...entry, dailyExerciseID }, stats);
    });
    return dailyWorkoutService.set$({
      read$: (own) => new DailyWorkoutService(own).getOne$(built.userID, arrived.id),
      edit: { seen: arrived, edited: { ...arrived, rounds, instructions, exercises } },
      toSent: (merged) => ({
        id: merged.id,
        rounds: merged.rounds,
        instructions: merged.instructions,
        exercises: merged.exercises,
      }),
    });
  };
  const create$ = (days: typeof dailyWorkouts): Observable<number[]> => {
    const look: Lookup<Created, number[]> = {
      duplicateKey: days.map(({ date }) => date),
      mark: state.calendar.data.flatMap(({ items }) => items.map(({ id }) => id)),
      find$: (known) =>
        findArrivedDays$(days, known, User.id(state), services).pipe(
          map((arrived) => (arrived.length ? { ids: arrived.map(({ id }) => id), arrived } : undefined)),
        ),
    };
    return dailyWorkoutService.create$(days, look).pipe(
      mergeMap(({ ids, arrived }) => {
        if (!arrived) return of(ids);
        const missing = days.filter(({ date }) => !arrived.some((one) => one.date === date));
        return from(arrived).pipe(
          concatMap(changeArrived$),
          toArray(),
          mergeMap((saved) =>
            missing.length ? create$(missing) : of(saved.flatMap(({ dailyWorkoutIDs }) => dailyWorkoutIDs)),
          ),
        );
      }),
    );
  };
  return create$(dailyWorkouts).pipe(
    map(([id]) => (isThere: boolean) => [
      refreshCalendar(),
      ...(isThere && day !== undefined && isToday(day)
        ? [openDailyWorkout({ id: String(id), qlUsageInfo: { from: EVENT_FROM.CALENDAR } })]
        : []),
    ]),
  );
});

/**
 * Converts a stored workout into the builder's rows and back, without an edit. This numbers the groups again and adds
 * missing sets, as for the edited workout. These differences then don't count as the user's edits.
 */
const buildUnchanged = ({ type, rounds, instructions = '', exercises }: Workout) => ({
  rounds,
  instructions,
  exercises: buildExercises(convertExercisesToData(exercises, type), type, rounds),
});

const saveWorkoutDefEpic = saving(workoutSaveWorkoutDef, (workout, { getState }, services) => {
  const original = workout.originalData as WorkoutDef;
  const planId = workout.trainingPlanID ?? null;
  const edit = { seen: buildUnchanged(original), edited: build(workout) };
  return services.workoutDefService
    .set$(services.User.id(getState()), original.id, edit, buildUnchanged)
    .pipe(
      map(() => () => [getWorkoutDef({ id: original.id, planId }), fetchTrainingPlanWorkouts(planId ?? undefined)]),
    );
});

/** Numbers the groups of a workout as the builder does, and keeps all its results. */
const withGroupsAsBuilt = (workout: DailyWorkout): DailyWorkout => {
  const results = new Map(workout.exercises?.map(({ dailyExerciseID, stats }) => [dailyExerciseID, stats]));
  const { exercises } = buildUnchanged(workout);
  return { ...workout, exercises: exercises.map((entry) => withResults(entry, results.get(entry.dailyExerciseID))) };
};

/**
 * Saves the edits of a day's workout. Merges them into the server's current version, because the client may have done the
 * workout meanwhile.
 */
const saveDay = (
  workout: Built,
  { getState }: StoreHandle,
  services: Services,
  getMore: (merged: WorkoutToSave) => Pick<DailyWorkout, 'hasOverride'> = () => ({}),
) => {
  const state = getState();
  const original = workout.originalData as DailyWorkout;
  const seen = { ...original, ...buildUnchanged(original) };
  const edited = { ...original, ...build(workout) };
  const changed = Object.keys(changesOf(seen, edited)) as (keyof DailyWorkout)[];
  const change: DayChange = {
    read$: (own) => getOwnLatest$(original, state, own, services).pipe(map(withGroupsAsBuilt)),
    edit: { seen, edited },
    toSent: (merged) => ({
      ...Object.fromEntries(changed.map((name) => [name, merged[name]])),
      id: merged.id,
      userID: merged.userID,
      ...getMore(merged),
    }),
  };
  return services.dailyWorkoutService.set$(change).pipe(
    tap(() => services.AppleWatch.sendUpdateWorkoutDetails(original.id)),
    map(({ dailyWorkoutIDs: [id] }) => () => [updateWorkout(id, original.id)]),
  );
};

/**
 * Saves a workout only for its day, without a change of the training plan. `hasOverride` tells the server that this day
 * has its own instructions.
 */
const saveDayAlone = (workout: Built, store: StoreHandle, services: Services) => {
  const { instructions = '' } = workout.originalData as DailyWorkout;
  return saveDay(workout, store, services, ({ hasOverride = false }) => ({
    hasOverride: hasOverride || workout.instructions !== instructions,
  }));
};

const saveDailyWorkoutEpic = saving(workoutSaveDailyWorkout, saveDayAlone);

/** Removes the results and the ids that belong to a day, because the workout's template in the training plan has none. */
const toDefinition = ({ exercises, ...content }: ReturnType<typeof build>) => ({
  ...content,
  exercises: exercises.map(({ def, stats }) => ({ def, stats: stats?.map(({ setID }) => createStat(setID)) })),
});

const saveDailyAndDefEpic = saving(workoutSaveDailyAndDef, (workout, store, services) => {
  const id = workout.trainingPlanID ?? 0;
  if (id <= 0) return saveDayAlone(workout, store, services);

  const original = workout.originalData as DailyWorkout;
  const built = { ...workout, instructions: workout.instructions || (original.instructions ?? '') };
  const seen = workout.definition ?? original;
  const edit = { seen: toDefinition(buildUnchanged(seen)), edited: toDefinition(build(built)) };
  const state = store.getState();
  const planId = state.workoutDef.data[id]?.planId ?? null;
  const isInView = () => services.User.id(store.getState()) === services.User.id(state);
  return services.workoutDefService
    .set$(services.User.id(state), id, edit, (latest) => toDefinition(buildUnchanged(latest)))
    .pipe(
      // Reload the template now, because it is already saved. The next request, which saves the day, may still fail.
      tap(() => {
        if (!isInView()) return;
        store.dispatch(getWorkoutDef({ id, planId }));
        store.dispatch(fetchTrainingPlanWorkouts(planId ?? undefined));
      }),
      mergeMap(() => saveDay(built, store, services)),
    );
});

/** Gives an exercise a temporary id. The tracker uses it to identify exercises that the server doesn't know yet. */
const withTrackingId = (entry: WorkoutExercise): WorkoutExercise => ({
  ...entry,
  def: { ...entry.def, listTrackingId: generateID() },
});

const saveLocalChangesEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(workoutSaveLocalWorkout),
    mergeMap(() => {
      const { workout } = getState().workoutBuilder;
      const { type, trackedID: id } = workout;
      if (!type) return [];
      const { exercises, ...built } = build({ ...workout, type });
      return [
        navigateBack(),
        workoutBuilderClear(),
        workoutBuilderLocalData({ id, ...built, exercises: exercises.map(withTrackingId) }),
      ];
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
