import { catchError, mergeMap } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { clearWorkflowRoute } from '@/common/workflow/actions';
import { workoutStatus } from '@/common/workouts/types';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';
import { removeClientContext } from '@/feature/people/clients/actions/session';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import {
  clearWorkoutWorkflow,
  closeDailyWorkoutFromWatch,
  deleteDailyWorkoutCalendar,
  discardDailyWorkoutFromWOD,
  finishDailyWorkoutFromWatch,
  removePastStats,
  workoutEndEdit,
} from '@/feature/training/workoutTracker/actions';
import { changeResults } from '@/feature/training/workoutTracker/changeResults';
import { closeWorkout, trackerParams } from '@/feature/training/workoutTracker/returnToTracker';
import { workoutEditRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

const discardFromMessageEpic: Epic = (actions, _store, { NavigationService }) =>
  actions.pipe(
    ofType(discardDailyWorkoutFromWOD),
    mergeMap(({ payload: { workoutID, messageID, status } }): Action[] => {
      const leave = [removeClientContext(), removePastStats(workoutID)];
      if (!messageID) return [...leave, navigateBack()];
      // True if the workout was added to the calendar only to start it now. It is then deleted. Otherwise it stays
      // there.
      const isForStart =
        status === workoutStatus.scheduled && trackerParams(NavigationService, workoutID)?.discardSchedule;
      return [
        ...(isForStart ? [deleteDailyWorkoutCalendar(workoutID)] : []),
        ...leave,
        ...closeWorkout(NavigationService, workoutID),
        getMessageWodStatus({ messageId: messageID, statusType: 'started' }),
      ];
    }),
  );

const closeFromWatchEpic: Epic = (actions, _store, { NavigationService }) =>
  actions.pipe(
    ofType(closeDailyWorkoutFromWatch),
    mergeMap(({ payload: { workoutID } }) => {
      const close = closeWorkout(NavigationService, workoutID);
      const inFront = NavigationService.selectors.currentScreenKey();
      return [
        removeClientContext(),
        removePastStats(workoutID),
        workoutEndEdit(workoutID),
        clearWorkoutWorkflow(workoutID),
        // Forget that the tracker was open. Otherwise it would open again at the next start of the app.
        clearWorkflowRoute(workoutEditRouteKey(workoutID)),
        ...close,
        ...(close.some(({ payload }) => payload.key === inFront) ? [navigateTo(RouteNames.Main)] : []),
      ];
    }),
  );

/** Saves the results after the workout was ended on the watch. The watch itself marks the workout as completed. */
const finishFromWatchEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(finishDailyWorkoutFromWatch),
    mergeMap(({ payload }) => payload.data.slice(0, 1)),
    mergeMap((workout) => {
      const { toSent, ...change } = changeResults(workout, getState(), services);
      const exercisesOf = (merged: WorkoutToSave) => {
        const { id, exercises } = toSent(merged);
        return { id, exercises };
      };
      return services.dailyWorkoutService.set$({ ...change, toSent: exercisesOf }).pipe(
        mergeMap(() => [closeDailyWorkoutFromWatch(workout.id), refreshCalendar()]),
        catchError(handleServerError(strings.dialogs.errorSave)),
      );
    }),
  );

export const leaveEpics = combineEpics(discardFromMessageEpic, closeFromWatchEpic, finishFromWatchEpic);
