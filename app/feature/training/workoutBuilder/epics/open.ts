/*
 * Opens the builder for a freestyle workout on chosen dates, for a new or stored template, or for
 * a day's workout. The handlers differ in what they wait for: nothing, a name check, or one or two
 * requests. They then pass the content and a mode to openBuilder, whose actions replace what the
 * builder contained. Loaded workouts go through toBuilder first, which turns their exercises into
 * rows.
 */
import { catchError, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { formatDateTitle } from '@/common/dates/dayTitles';
import { navigateTo } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { setAside } from '@/common/workflow/setAside';
import type { DailyWorkout, Workout } from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import type { UsageParams } from '@/core/usage/types';
import {
  editWorkout,
  showProgress,
  workoutBuilderAddWOD,
  workoutBuilderAddWorkoutDef,
  workoutBuilderClear,
  workoutBuilderData,
  workoutBuilderEditWorkoutDef,
} from '@/feature/training/workoutBuilder/actions';
import { convertExercisesToData } from '@/feature/training/workoutBuilder/rows';
import { BuilderMode, type BuiltWorkout, FREESTYLE } from '@/feature/training/workoutBuilder/types';
import { selectWorkoutDef } from '@/feature/training/workoutDef/selectors';
import { selectWorkout } from '@/feature/training/workoutTracker/selectors';

const { dialogs } = strings;

/**
 * Opens a workout in the builder. If the builder already contains an unfinished workout, stores it, so that the user
 * can return to it.
 */
const openBuilder = (state: RootState, workout: Partial<BuiltWorkout>, qlUsageInfo?: UsageParams) => [
  ...setAside('builtWorkout', state.workoutBuilder.workout),
  // Open the screen before clearing the state. If another builder is already open, it closes now and stores its
  // unfinished workout, which must still be in the state.
  navigateTo(RouteNames.WorkoutBuilder, { qlUsageInfo, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
  workoutBuilderClear(),
  workoutBuilderData({ workout }),
];

const toBuilder = <Opened extends Workout>(workout: Opened) => {
  const { name, type, rounds, instructions = '', exercises } = workout;
  // originalData must stay the workout as loaded. The save converts it into rows and back, then
  // counts its differences from the edited workout as the user's edits.
  return { name, type, rounds, instructions, originalData: workout, data: convertExercisesToData(exercises, type) };
};

/**
 * Cancels the opening of a workout if the user leaves the screen or selects another client while the workout is
 * loading.
 */
const whileWaiting = (actions: ActionStream, services: Services) => {
  // Use this operator before the mergeMap that calls openBuilder. After it, the navigation to the
  // builder would itself count as leaving the screen and could cut off the actions that fill the
  // builder.
  const whileInFront = untilScreenLeft(services);
  return <Value>(values: Observable<Value>) => values.pipe(whileInFront, untilUserSwitched(actions));
};
/**
 * If the server doesn't respond, opens `held`, the version of the workout that is stored on the phone. The user can
 * edit it safely, because a save merges the edits into the server's current workout.
 */
const orHeld = <Opened>(held: Opened | undefined) =>
  catchError<Opened, Observable<Opened>>((failure) =>
    held && !isFinalRefusal(failure) ? of(held) : throwError(() => failure),
  );
/**
 * Belongs after showLoadError in a pipe, so that a failed request has already become ordinary
 * actions and the progress indicator is hidden after it too.
 */
const withProgress = startWithEndWith(showProgress(true), showProgress(false));
const showLoadError = catchError(handleServerError(dialogs.errorRetrieve));

/**
 * Needs no request, so the builder opens at once. isDone is true just for a single date before
 * today: yesterday alone gives true, but today alone, or yesterday together with today, gives
 * false. The save later turns isDone into the status tracked instead of scheduled.
 */
const openWODEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(workoutBuilderAddWOD),
    mergeMap(({ payload: { type, dates } }) =>
      openBuilder(getState(), {
        type,
        name: formatDateTitle(dates, 'DD MMM YYYY'),
        style: FREESTYLE,
        dates,
        isDone: dates.length === 1 && dayjs(dates[0]).isBefore(dayjs(), 'day'),
        mode: BuilderMode.NewFreestyle,
      }),
    ),
  );

/**
 * Checks the name within the training plan before the builder opens, so a name that is taken
 * leaves the builder's content untouched. A failed check also keeps the builder closed. onRefused
 * is separated from the payload because it belongs to these two messages and not to the workout.
 */
const workoutBuilderAddWorkoutDefEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(workoutBuilderAddWorkoutDef),
    exhaustRepeats(({ payload: { onRefused, ...workout } }) =>
      services.workoutDefService.isExist$(workout.name, workout.trainingPlanID, services.User.id(getState())).pipe(
        whileWaiting(actions, services),
        mergeMap(({ data: { isExist } }): Action[] =>
          isExist
            ? [showInfo('', dialogs.errorNonUniqueName, onRefused)]
            : openBuilder(getState(), { ...workout, mode: BuilderMode.NewWorkoutDef }),
        ),
        catchFailure(showInfo(dialogs.error, dialogs.errorTryAgain, onRefused)),
      ),
    ),
  );

/**
 * The stored template is looked up when the request starts, and is used if the server doesn't
 * respond. In the usage details, a type in qlUsageInfo replaces the workout's own type, because it
 * is spread last.
 */
const editWorkoutDefEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(workoutBuilderEditWorkoutDef),
    exhaustRepeats(({ payload: { workoutId, trainingPlanID, qlUsageInfo } }) =>
      services.workoutDefService.getOne$(services.User.id(getState()), workoutId).pipe(
        orHeld(selectWorkoutDef(getState(), workoutId)?.workoutData[0]),
        whileWaiting(actions, services),
        mergeMap((workout): Action[] =>
          openBuilder(
            getState(),
            { ...toBuilder(workout), mode: BuilderMode.SaveWorkoutDef, trainingPlanID },
            { type: workout.type, ...qlUsageInfo },
          ),
        ),
        showLoadError,
        withProgress,
      ),
    ),
  );

const editDailyWorkoutEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(editWorkout),
    exhaustRepeats(({ payload: { workoutId, editState, mode, qlUsageInfo } }) => {
      // These edits come from the caller's local state, so nothing is loaded and there is no
      // original to compare with. saveLocalChangesEpic later hands the result back under
      // trackedID.
      if (editState)
        return openBuilder(getState(), {
          ...toBuilder(editState),
          originalData: null,
          trackedID: workoutId,
          mode: BuilderMode.LocalState,
        });

      // Serves the user id and both lookups of stored versions. openBuilder reads the state again
      // after loading, because the builder's content may have changed meanwhile.
      const state = getState();
      const userID = services.User.id(state);
      // Adds the template if the save will change it too. A workoutID of 0, as freestyle workouts
      // have, means that there is no template to load. If the template can't be loaded and isn't
      // stored either, definition is undefined and the builder still opens. The save then compares
      // with the day's original workout instead.
      const withDefinition = (workout: DailyWorkout) =>
        mode === BuilderMode.SaveDailyAndDef && workout.workoutID > 0
          ? services.workoutDefService.getOne$(userID, workout.workoutID).pipe(
              orHeld(selectWorkoutDef(state, workout.workoutID)?.workoutData[0]),
              catchFailure(undefined),
              map((definition) => ({ workout, definition })),
            )
          : of({ workout, definition: undefined });
      // The order matters: orHeld comes first, so that a day's workout from the phone also gets
      // its template, and whileWaiting comes after withDefinition, so that it can cancel either
      // request. Here trainingPlanID receives the template's id, not a plan's. saveDailyAndDefEpic
      // relies on this: it saves the template under that id, or just the day if the id is 0 or
      // less.
      return services.dailyWorkoutService.getOne$(userID, workoutId).pipe(
        orHeld(selectWorkout(state, workoutId).data?.[0]),
        mergeMap(withDefinition),
        whileWaiting(actions, services),
        mergeMap(({ workout, definition }): Action[] =>
          openBuilder(
            getState(),
            { ...toBuilder(workout), definition, mode, trainingPlanID: workout.workoutID },
            { type: workout.type, ...qlUsageInfo },
          ),
        ),
        showLoadError,
        withProgress,
      );
    }),
  );

export const openEpics = combineEpics(
  workoutBuilderAddWorkoutDefEpic,
  openWODEpic,
  editWorkoutDefEpic,
  editDailyWorkoutEpic,
);
