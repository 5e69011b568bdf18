import { catchError, concat, delay, from, map, mergeMap, type ObservableInput, tap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { clearWorkflowRoute } from '@/common/workflow/actions';
import { hasEnteredStats } from '@/common/workouts/stats';
import { workoutStatus } from '@/common/workouts/types';
import { ERRORS } from '@/core/requests/errorType';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { removeClientContext } from '@/feature/people/clients/actions/session';
import { refreshCalendar, removeCalendarItem } from '@/feature/schedule/calendar/actions';
import { deleteOnServer, moveOnServer } from '@/feature/schedule/calendar/serverChange';
import { ANY_WORKOUT } from '@/feature/schedule/calendar/types';
import {
  clearWorkoutWorkflow,
  dailyWorkoutMoved,
  dailyWorkoutRemoved,
  deleteDailyWorkout,
  deleteDailyWorkoutCalendar,
  MOVE_DAILY_WORKOUT,
  type moveDailyWorkout,
  openDailyWorkout,
  setStatusDailyWorkout,
  storeDailyWorkoutError,
  updateWorkout,
  workoutEndEdit,
} from '@/feature/training/workoutTracker/actions';
import { getSeen } from '@/feature/training/workoutTracker/getSeen';
import { workoutEditRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import { selectEditableWorkout } from '@/feature/training/workoutTracker/selectors';
import { isDeleted } from '@/feature/training/workoutTracker/service';

const { errorSave } = strings.dialogs;

const moveEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType<ReturnType<typeof moveDailyWorkout>>(MOVE_DAILY_WORKOUT),
    mergeMap(({ kind, ...item }) => {
      const { dailyWorkoutService, User } = services;
      const id = Number(item.id);
      const state = getState();
      const userID = User.getClientContext(state);
      // Use the old date as the one that the user has seen, because the server still has it. The calendar already shows
      // the workout on its new day.
      const seen = { ...getSeen(state, id, userID), date: item.date };
      const move = () => dailyWorkoutService.moveToDate$(seen, item.newDate);
      const follow = () => [dailyWorkoutMoved(id, item.newDate)];
      return moveOnServer({ ...item, type: kind }, move, { userID, follow }, services);
    }),
  );

/** How long a deleted workout stays in the store, in milliseconds. Its screen closes within this time and still shows it. */
const CLOSING = 1000;

const deleteEpic: Epic = (actions, { getState }, { dailyWorkoutService, User }) =>
  actions.pipe(
    ofType(deleteDailyWorkout),
    mergeMap(({ payload: { id } }) => {
      const state = getState();
      const userID = User.getClientContext(state);
      const seen = { ...getSeen(state, id, userID), exercises: state.workout.data.byId[id]?.[0].exercises };
      return concat<Action[]>(
        from([
          removeCalendarItem(id, ANY_WORKOUT),
          navigateBack(),
          removeClientContext(),
          clearWorkflowRoute(workoutEditRouteKey(id)),
        ]),
        deleteOnServer(
          { id, type: ANY_WORKOUT },
          () => dailyWorkoutService.delete$(seen).pipe(delay(CLOSING)),
          () => [dailyWorkoutRemoved(id)],
        ),
      );
    }),
  );

const deleteFromCalendarEpic: Epic = (actions, { getState }, { dailyWorkoutService, User }) =>
  actions.pipe(
    ofType(deleteDailyWorkoutCalendar),
    mergeMap(({ payload }) => {
      const id = Number(payload.id);
      const state = getState();
      const { scheduled } = workoutStatus;
      const seen = payload.seen ?? { ...getSeen(state, id, User.getClientContext(state)), status: scheduled };
      return deleteOnServer(
        { id, type: ANY_WORKOUT },
        () => dailyWorkoutService.delete$(seen),
        // Clear the unsaved results. Keep the workout itself, because a closing screen may still show it.
        () => [workoutEndEdit(id), clearWorkoutWorkflow(id), clearWorkflowRoute(workoutEditRouteKey(id))],
      );
    }),
  );

const setStatusEpic: Epic = (actions, { getState }, { dailyWorkoutService, InfoBlock, User }) =>
  actions.pipe(
    ofType(setStatusDailyWorkout),
    checkConnectionBefore(({ payload: { id, status } }): ObservableInput<Action> => {
      const state = getState();
      // If the user has entered results, open the workout instead of marking it as done. The server gives a program's
      // workout a new id when it is completed, and the unsaved results would be lost.
      if (status === workoutStatus.tracked && hasEnteredStats(selectEditableWorkout(id)(state) ?? {})) {
        return [openDailyWorkout({ id })];
      }
      const seen = getSeen(state, Number(id), User.getClientContext(state));
      return dailyWorkoutService.setStatus$(seen, status).pipe(
        tap(() => status === workoutStatus.scheduled && InfoBlock.showRevertedBlock()),
        map((newID): Action => (newID ? updateWorkout(newID, Number(id)) : refreshCalendar())),
        catchError((failure) => {
          const gone = isDeleted(failure) ? [storeDailyWorkoutError(ERRORS.ENTRY_DELETED, Number(id))] : [];
          // The request may have succeeded without a response, so reload the calendar.
          return handleServerError(errorSave, [...gone, refreshCalendar()])(failure);
        }),
      );
    }),
  );

export const dayEpics = combineEpics(moveEpic, deleteEpic, deleteFromCalendarEpic, setStatusEpic);
