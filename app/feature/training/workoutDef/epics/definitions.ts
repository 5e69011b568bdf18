import { EMPTY, groupBy, map, mergeMap } from 'rxjs';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { fetchTrainingPlanWorkouts, getDailyWorkoutList } from '@/common/programs/actions';
import type { DailyWorkout } from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { answerFailure, catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import {
  workoutAddFreeStyle,
  workoutAddToPlan,
  workoutBuilderSave,
  workoutSaveDailyAndDef,
  workoutSaveDailyWorkout,
  workoutSaveLocalWorkout,
  workoutSaveWorkoutDef,
} from '@/feature/training/workoutBuilder/actions';
import { BuilderMode } from '@/feature/training/workoutBuilder/types';
import {
  applyDailyToWorkout,
  deleteWorkoutDef,
  duplicateWorkoutDef,
  fetchDefDataSuccess,
  getWorkoutDef,
  renameWorkoutDef,
  scheduledWorkoutsLoading,
  showActivityIndicator,
  storeDailyWorkoutList,
  storeWorkoutDefError,
} from '@/feature/training/workoutDef/actions';
import { lookForCopy } from '@/feature/training/workoutDef/lookForCopy';
import { selectWorkoutDef, selectWorkoutDefError } from '@/feature/training/workoutDef/selectors';

const { errorNonUniqueName } = strings.dialogs;
const texts = strings.workoutDef;

const withProgress = (id: number) =>
  startWithEndWith(showActivityIndicator(true, id), showActivityIndicator(false, id));

const closeDefinition = (id: number, services: Services) =>
  closeScreenWhere(({ workoutId }) => String(workoutId) === String(id), [RouteNames.WorkoutDef], services);
const refreshPlan = (planId: number | null) => (planId === null ? [] : [fetchTrainingPlanWorkouts(planId)]);

/** Loads the definition of a workout, which is its template. Only the response to the newest request for it is stored. */
const getWorkoutDefEpic: Epic = (actions, { getState }, { User, workoutDefService }) =>
  actions.pipe(
    ofType(getWorkoutDef),
    groupBy(({ payload }) => payload.id),
    mergeMap((ofDefinition) => {
      let newest = 0;
      return ofDefinition.pipe(
        mergeMap((asked, index) => {
          const { id, planId } = asked.payload;
          newest = index;
          const state = getState();
          const held = isInPlace(asked) && !selectWorkoutDefError(id)(state) && selectWorkoutDef(state, id);
          const ifNewest = <Next>(next: Next[]) => (index === newest ? next : []);
          return workoutDefService.get$(User.id(state), [id]).pipe(
            mergeMap(({ data }): Action[] =>
              // For a deleted workout template, the server can also send an empty list instead of an error.
              data.workoutDef.length
                ? ifNewest([fetchDefDataSuccess(data, id, planId), getDailyWorkoutList(planId, id)])
                : ifNewest([storeWorkoutDefError(ERRORS.ENTRY_DELETED, id)]),
            ),
            inPlaceOf(asked, held, {
              progress: held ? undefined : (isLoading) => showActivityIndicator(isLoading, id),
              fail: (failure) => ifNewest([storeWorkoutDefError(getErrorType(getErrorResponseData(failure)), id)]),
            }),
          );
        }),
      );
    }),
  );

/** Loads the days for which a workout is planned. */
const getDailyWorkoutListEpic: Epic = (actions, { getState }, { trainingPlanService, User }) =>
  actions.pipe(
    ofType(getDailyWorkoutList),
    switchPer(
      ({ payload }) => payload.workoutID,
      ({ payload: { workoutID } }) => {
        const userID = User.id(getState());
        return trainingPlanService.getDailyWorkoutList$(userID, workoutID).pipe(
          map(({ data }) => storeDailyWorkoutList({ userID, workoutID, dailyWorkouts: data.dailyWorkouts })),
          catchFailure(scheduledWorkoutsLoading(workoutID, false)),
        );
      },
    ),
  );

const saveActions = {
  [BuilderMode.NewWorkoutDef]: workoutAddToPlan,
  [BuilderMode.NewFreestyle]: workoutAddFreeStyle,
  [BuilderMode.SaveWorkoutDef]: workoutSaveWorkoutDef,
  [BuilderMode.SaveDailyWorkout]: workoutSaveDailyWorkout,
  [BuilderMode.LocalState]: workoutSaveLocalWorkout,
  [BuilderMode.SaveDailyAndDef]: workoutSaveDailyAndDef,
};

const saveWorkoutEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(workoutBuilderSave),
    mergeMap(() => {
      const { data, mode } = getState().workoutBuilder.workout;
      if (!data.length) return [showInfo(texts.cantSave, texts.needsExercise)];
      return mode ? [saveActions[mode]()] : EMPTY;
    }),
  );

/**
 * Handles an error after the user has entered a name. Shows the reason, and then calls `onRefused`, so that the user
 * can correct the name.
 */
const answerNaming = (onRefused?: () => void) =>
  answerFailure((failure) =>
    getErrorResponseData(failure)?.code === RefusalCode.nameTaken
      ? [showInfo('', errorNonUniqueName, onRefused)]
      : [showInfo(texts.cantDuplicate, undefined, onRefused)],
  );

const renameWorkoutDefEpic: Epic = (actions, { getState }, { User, workoutDefService }) =>
  actions.pipe(
    ofType(renameWorkoutDef),
    mergeMap(({ payload: { id, name, planId, onRefused } }) => {
      const state = getState();
      const seen = { name: state.workoutDef.data[id]?.workoutData[0]?.name };
      return workoutDefService.set$(User.id(state), id, { seen, edited: { name } }).pipe(
        mergeMap(() => [getWorkoutDef({ id, planId }), ...refreshPlan(planId)]),
        answerNaming(onRefused),
        withProgress(id),
      );
    }),
  );

const duplicateWorkoutEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(duplicateWorkoutDef),
    mergeMap(({ payload: { id, name, planId, onRefused } }) => {
      const state = getState();
      const userID = services.User.id(state);
      const look = lookForCopy({ name, trainingPlanID: planId, userID }, state, services);
      return services.workoutDefService.copy$(id, planId, userID, name, look).pipe(
        mergeMap(() => [...closeDefinition(id, services), ...refreshPlan(planId)]),
        answerNaming(onRefused),
        withProgress(id),
      );
    }),
  );

const deleteWorkoutDefEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteWorkoutDef),
    mergeMap(({ payload: { workoutId, planId } }) => {
      const state = getState();
      const seen = selectWorkoutDef(state, workoutId)?.workoutData[0];
      return services.workoutDefService.delete$(services.User.id(state), workoutId, seen).pipe(
        mergeMap(() => [...closeDefinition(workoutId, services), ...refreshPlan(planId), refreshCalendar()]),
        catchFailure(showInfo(strings.workout.errorDelete)),
        withProgress(workoutId),
      );
    }),
  );

/** Returns only the exercises of a day's workout, without the results, because a workout's template has none. */
const withoutResults = ({ exercises }: Pick<DailyWorkout, 'exercises'>) => ({
  exercises: exercises?.map(({ def }) => ({ def })),
});

const applyDailyToWorkoutEpic: Epic = (actions, { getState }, { User, workoutDefService }) =>
  actions.pipe(
    ofType(applyDailyToWorkout),
    mergeMap(({ payload: { id, edit } }) =>
      workoutDefService
        .set$(User.id(getState()), id, { seen: withoutResults(edit.seen), edited: withoutResults(edit.edited) })
        .pipe(
          mergeMap(() => EMPTY),
          catchFailure(showInfo(texts.cantApply)),
          withProgress(id),
        ),
    ),
  );

export const definitionEpics = combineEpics(
  getWorkoutDefEpic,
  getDailyWorkoutListEpic,
  saveWorkoutEpic,
  renameWorkoutDefEpic,
  duplicateWorkoutEpic,
  deleteWorkoutDefEpic,
  applyDailyToWorkoutEpic,
  reloadEpic([RouteNames.WorkoutDef], ({ workoutId: id, planId = null }, state) =>
    getWorkoutDef({ id, planId: selectWorkoutDef(state, id)?.planId ?? planId }),
  ),
);
