import { catchError, EMPTY, map, mergeMap, type Observable, of, startWith } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getShownPhase } from '@/common/programs/phases';
import { getPlanDataStatusFromState } from '@/common/programs/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { lookForCopy } from '@/feature/training/workoutDef/lookForCopy';
import type { ForceType } from '@/feature/training/workoutDef/types';
import {
  keepBothWorkout,
  removeWorkoutFromQueue,
  replaceWorkout,
  saveSelectedWorkout,
  saveSelectedWorkoutList,
  toggleShowProgressBar,
} from '@/feature/training/workoutLibrary/importing/actions';
import type { CopyRequest } from '@/feature/training/workoutLibrary/importing/types';

const { dialogs, videoWorkout } = strings;
const texts = videoWorkout.import;

/*
 * The chosen workouts are copied one after another: what is done with a name that is taken is asked in between.
 */

/** Copies a workout and goes on with the next one, unless the trainer has gone to another client meanwhile. */
const copy$ = (request: CopyRequest, forceType: ForceType | null, { getState }: StoreHandle, services: Services) => {
  const { workoutID, trainingPlanID, userID } = request;
  const look = lookForCopy(request, getState(), services);
  return services.workoutDefService
    .copy$(workoutID, trainingPlanID, userID, null, look, forceType)
    .pipe(
      mergeMap(() =>
        services.User.id(getState()) === userID ? of(removeWorkoutFromQueue(), saveSelectedWorkout()) : EMPTY,
      ),
    );
};

/** The trainer may look at something else meanwhile, such as a notification. It stays, and the import behind it is free again. */
const leave = ({ NavigationService: { selectors } }: Services) => {
  const screen = selectors.currentScreenName();
  const isInFront = screen === RouteNames.ImportMasterProgram || screen === RouteNames.ImportMasterWorkout;
  return isInFront ? navigateBack() : toggleShowProgressBar(false);
};

/** The queue stays as it is, to be tried again. What was copied before is in the phase already, and shows there. */
const stop = ({ trainingPlanID }: CopyRequest) =>
  handleServerError(dialogs.errorSave, [toggleShowProgressBar(false), fetchTrainingPlanWorkouts(trainingPlanID)]);

const saveSelectedWorkoutEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveSelectedWorkout),
    mergeMap(({ payload: { numberOfSelectedWorkout } }): Observable<Action> => {
      const state = store.getState();
      const userID = services.User.id(state);
      const { selectedWorkoutList, showProgressBar } = state.videoWorkout.importWorkout;
      // A second tap would begin a second queue.
      if (numberOfSelectedWorkout !== undefined && showProgressBar) return EMPTY;
      // Subscribed programs are changed in their master alone.
      const trainingPlanID = getShownPhase(getPlanDataStatusFromState(state, userID))?.id;
      const [workout] = selectedWorkoutList;
      if (!workout) return of(fetchTrainingPlanWorkouts(trainingPlanID), leave(services));
      if (trainingPlanID === undefined) return of(showInfo(dialogs.error, texts.noPhase));

      const request: CopyRequest = { workoutID: workout.id, name: workout.name, trainingPlanID, userID };
      const { dispatch } = store;
      const answerRefusal = (failure: unknown): Observable<Action> => {
        const code = getErrorResponseData(failure)?.code;
        if (code === RefusalCode.nameTaken) {
          return of(
            showPromt(texts.nameTaken, texts.replaceOrKeep(workout.name), [
              { text: texts.replace, style: 'destructive', onPress: () => dispatch(replaceWorkout(request)) },
              { text: texts.keepBoth, onPress: () => dispatch(keepBothWorkout(request)) },
              {
                text: dialogs.cancel,
                style: 'cancel',
                onPress: () => {
                  dispatch(toggleShowProgressBar(false));
                  dispatch(fetchTrainingPlanWorkouts(trainingPlanID));
                  dispatch(leave(services));
                },
              },
            ]),
          );
        }
        if (code !== RefusalCode.videoWorkoutNameTaken) return stop(request)(failure);
        const tell = (onPress: () => void) => showInfo(texts.nameTaken, texts.videoStays(workout.name), onPress);
        if (numberOfSelectedWorkout !== 1) {
          return of(
            removeWorkoutFromQueue(),
            tell(() => dispatch(saveSelectedWorkout())),
          );
        }
        return of(
          tell(() => {
            dispatch(toggleShowProgressBar(false));
            dispatch(removeWorkoutFromQueue());
          }),
        );
      };
      return copy$(request, null, store, services).pipe(
        catchError(answerRefusal),
        startWith(toggleShowProgressBar(true)),
      );
    }),
  );

const forceEpic =
  (action: typeof keepBothWorkout | typeof replaceWorkout, forceType: ForceType): Epic =>
  (actions, store, services) =>
    actions.pipe(
      ofType(action),
      mergeMap(({ payload: { workoutObject } }) =>
        copy$(workoutObject, forceType, store, services).pipe(catchError(stop(workoutObject))),
      ),
    );

const removeFromQueueEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(removeWorkoutFromQueue),
    map(() => saveSelectedWorkoutList(getState().videoWorkout.importWorkout.selectedWorkoutList.slice(1))),
  );

export const copyEpics = combineEpics(
  saveSelectedWorkoutEpic,
  forceEpic(keepBothWorkout, 'rename'),
  forceEpic(replaceWorkout, 'replace'),
  removeFromQueueEpic,
);
