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
      // Its row stands on the new day already.
      const seen = { ...getSeen(state, id, userID), date: item.date };
      const move = () => dailyWorkoutService.moveToDate$(seen, item.newDate);
      const follow = () => [dailyWorkoutMoved(id, item.newDate)];
      return moveOnServer({ ...item, type: kind }, move, { userID, follow }, services);
    }),
  );

/** Milliseconds in which the screen of a deleted workout is gone, too. */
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
        // What was being written down for it. The workout itself may still be seen on a screen that is closing.
        () => [workoutEndEdit(id), clearWorkoutWorkflow(id), clearWorkflowRoute(workoutEditRouteKey(id))],
      );
    }),
  );

const setStatusEpic: Epic = (actions, { getState }, { dailyWorkoutService, InfoBlock, User }) =>
  actions.pipe(
    ofType(setStatusDailyWorkout),
    checkConnectionBefore(({ payload: { id, status } }): ObservableInput<Action> => {
      const state = getState();
      // A workout of a program gets another id by this, and what is half written down would stay behind.
      if (status === workoutStatus.tracked && hasEnteredStats(selectEditableWorkout(id)(state) ?? {})) {
        return [openDailyWorkout({ id })];
      }
      const seen = getSeen(state, Number(id), User.getClientContext(state));
      return dailyWorkoutService.setStatus$(seen, status).pipe(
        tap(() => status === workoutStatus.scheduled && InfoBlock.showRevertedBlock()),
        map((newID): Action => (newID ? updateWorkout(newID, Number(id)) : refreshCalendar())),
        catchError((failure) => {
          const gone = isDeleted(failure) ? [storeDailyWorkoutError(ERRORS.ENTRY_DELETED, Number(id))] : [];
          // An answer may have got lost on the way, so the server has the last word.
          return handleServerError(errorSave, [...gone, refreshCalendar()])(failure);
        }),
      );
    }),
  );

export const dayEpics = combineEpics(moveEpic, deleteEpic, deleteFromCalendarEpic, setStatusEpic);
