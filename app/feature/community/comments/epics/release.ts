import { concat, defer, EMPTY, from, mergeMap, type Observable } from 'rxjs';
import { workoutStatus } from '@/common/workouts/types';
import { appStartFinished } from '@/core/appEvents/actions';
import { resumeApp } from '@/core/appState/actions';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  clearCommentsToBeSent,
  deleteCommentsToBeSent,
  getComments,
  newComment,
} from '@/feature/community/comments/actions';
import { updateCommentCount } from '@/feature/community/comments/epics/number';
import { deliver } from '@/feature/community/comments/epics/send';
import { getCommentsToBeSentList, getCommentToBeSent, getCommentUser } from '@/feature/community/comments/selectors';
import { commentTypes, type StoredComment } from '@/feature/community/comments/types';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';
import { addCardioEntry, deleteCardioEntry, postSave } from '@/feature/training/cardio/actions';
import {
  dailyWorkoutRemoved,
  fetchDailyWorkoutDataSuccess,
  storeDailyWorkoutError,
  updateWorkout,
  workoutEndEdit,
} from '@/feature/training/workoutTracker/actions';
import { getLatest$ } from '@/feature/training/workoutTracker/getLatest';

/** Loads the current state of a workout or activity, which may have a new id on the server. */
const getItem$ = (
  { attachTo, attachToUser, planned }: StoredComment,
  state: RootState,
  services: Services,
): Observable<{ id: number; status: string }> => {
  const id = Number(attachTo);
  const userID = attachToUser ?? services.User.getClientContext(state);
  return planned ? getLatest$({ ...planned, id, userID }, state, services) : services.cardioService.get$(userID, id);
};

const { scheduled } = workoutStatus;

/**
 * Comments on a scheduled workout wait for its results. Returns the ids of the workouts that may have been completed, so that
 * their comments can be sent.
 */
const getAffected = (action: Action, { commentsV4 }: RootState): (number | string)[] => {
  if (fetchDailyWorkoutDataSuccess.match(action)) {
    const { id, data } = action.payload;
    return data.dailyWorkouts[0]?.status === scheduled ? [] : [id];
  }
  if (addCardioEntry.match(action)) return action.payload.status === scheduled ? [] : [action.payload.id];
  if (updateWorkout.match(action)) return [action.payload.previousId];
  if (getComments.match(action))
    return action.payload.type === commentTypes.DAILY_WORKOUT ? [action.payload.attachTo] : [];
  return action.payload?.id ? [action.payload.id] : Object.keys(commentsV4.toBeSent.attachTo);
};

/**
 * Sends comments that were waiting for a workout's results but weren't sent with them. This happens if the workout was
 * completed on another phone, on the watch or in the calendar.
 */
const releaseEpic: Epic = (actions, store, services) => {
  const { getState } = store;
  return actions.pipe(
    ofType(
      addCardioEntry,
      appStartFinished,
      dailyWorkoutRemoved,
      deleteCardioEntry,
      fetchDailyWorkoutDataSuccess,
      getComments,
      postSave,
      resumeApp,
      storeDailyWorkoutError,
      updateWorkout,
      webSocketReopened,
      workoutEndEdit,
    ),
    mergeMap((action: Action) => getAffected(action, getState()).map((id) => ({ type: '', payload: String(id) }))),
    exhaustPer(
      ({ payload: id }) => id,
      ({ payload: id }): Observable<Action> => {
        const [first] = getCommentsToBeSentList(id)(getState());
        const waiting = first === undefined ? undefined : getCommentToBeSent(first)(getState());
        if (!waiting) return EMPTY;
        return getItem$(waiting, getState(), services).pipe(
          mergeMap((item) => {
            if (item.status === scheduled) return EMPTY;
            const state = getState();
            const ids = getCommentsToBeSentList(id)(state);
            const comments = ids.flatMap((one) => {
              const held = getCommentToBeSent(one)(state);
              if (!held) return [];
              const { planned, ...comment } = held;
              const user = getCommentUser(comment.user)(state) ?? { id: comment.user };
              return [{ ...comment, attachTo: item.id, user, reactions: [] }];
            });
            return concat<Action[]>(
              from([...comments.map(newComment), clearCommentsToBeSent(id, ids)]),
              // The comments are sent one after another, to keep their order.
              ...comments.map((comment) => defer(() => deliver(comment, true, store, services))),
            );
          }),
          answerFailure((failure): Action[] =>
            // The workout was deleted, so its comments aren't needed any more.
            getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED ? [clearCommentsToBeSent(id)] : [],
          ),
        );
      },
    ),
  );
};

const giveUpEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(deleteCommentsToBeSent),
    mergeMap(({ payload: { id } }) =>
      updateCommentCount({ type: commentTypes.DAILY_WORKOUT, attachTo: id }, getState()),
    ),
  );

export const releaseEpics = combineEpics(releaseEpic, giveUpEpic);
