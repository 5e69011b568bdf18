import { concat, defer, EMPTY, map, mergeMap, type Observable, of } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { showInfo } from '@/core/requests/actions';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { answerFailure } from '@/core/requests/helpers';
import { getServerTime } from '@/core/server/serverClock';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  clearSendCommentError,
  commentToBeSent,
  getComments,
  newComment,
  retrySendComment,
  sendComment,
  sendCommentError,
  sendCommentProgress,
  updateCommentId,
} from '@/feature/community/comments/actions';
import { updateCommentCount } from '@/feature/community/comments/epics/number';
import { createCommentDataKey } from '@/feature/community/comments/keys';
import {
  getCommentById,
  getCommentUser,
  getLoadCommentsError,
  isScheduled,
} from '@/feature/community/comments/selectors';
import {
  type CommentedItem,
  type CommentId,
  type CommentRecord,
  type CommentUser,
  commentTypes,
} from '@/feature/community/comments/types';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';
import { randomUUID } from '@/platform/files/names';

const TIME = 'YYYY-MM-DDTHH:mm:ss';

type Written = Required<CommentedItem> & { text: string; sender: CommentUser };
/** Creates a comment with a local id, which the list shows until the server has stored it. */
export const getCommentModel = ({ text, attachTo, type, sender, attachToUser }: Written): CommentRecord => ({
  commentID: randomUUID(),
  user: sender,
  type,
  attachTo,
  attachToUser,
  comments: text,
  reactions: [],
  created: dayjs.utc(getServerTime()).format(TIME),
});

/**
 * A comment's time on the server may be this many minutes earlier than the time that the app has given it, because their clocks
 * differ.
 */
const CLOCKS_APART = 2;

/**
 * Searches the server's list for a comment that was sent but got no response. Skips comments that are known to come from other
 * requests, because they may have the same text.
 */
export const findArrived = (comment: CommentRecord, listed: readonly CommentRecord[], state: RootState) => {
  const since = dayjs.utc(comment.created).subtract(CLOCKS_APART, 'minute').format(TIME);
  return listed.find(
    ({ commentID, user, comments, created }) =>
      user.id === comment.user.id &&
      comments === comment.comments &&
      created.replace(' ', 'T') >= since &&
      !getCommentById(commentID)(state)?.localId,
  );
};

/** Marks a comment as failed in its list. If that list isn't open any more, also shows a message. */
const fail = (
  { commentID, attachTo, type, comments }: CommentRecord,
  { NavigationService: { selectors } }: Services,
): Action[] => {
  const list = createCommentDataKey(attachTo, type);
  const isOpen = selectors.getSnapshot()?.routes.some(({ key }) => key === list);
  const failed = sendCommentError(commentID);
  return isOpen ? [failed] : [failed, showInfo('', strings.messenger.commentNotSent(comments))];
};

/**
 * Sends a comment that is already visible in its list. If `isRepeated` is true, an earlier request may have succeeded without a
 * response, so this first searches for the comment on the server.
 */
export const deliver = (
  comment: CommentRecord,
  isRepeated: boolean,
  { getState }: StoreHandle,
  services: Services,
): Observable<Action> => {
  const { commentID: localCommentId, type, attachTo, user, comments } = comment;
  const { commentService, User } = services;
  const attachToUser = comment.attachToUser ?? User.getClientContext(getState());
  const item = { type, attachTo, attachToUser };
  const named = (newCommentId: CommentId) => updateCommentId({ type, attachTo, localCommentId, newCommentId });
  const look = {
    duplicateKey: localCommentId,
    maybeAdded: isRepeated,
    find$: () =>
      commentService.getList$(item).pipe(map((listed) => findArrived(comment, listed, getState())?.commentID)),
  };
  return concat<Action[]>(
    of(sendCommentProgress(localCommentId, true), clearSendCommentError(localCommentId)),
    concat(
      commentService.add$(item, user.id, comments, look).pipe(map(named)),
      // If the list couldn't be loaded, the user doesn't see the new comment. So load the list again.
      defer(() => (getLoadCommentsError(type, attachTo)(getState()) ? of(getComments(item)) : EMPTY)),
      defer(() => updateCommentCount(item, getState())),
    ).pipe(answerFailure(() => fail(comment, services))),
    of(sendCommentProgress(localCommentId, false)),
  );
};

const sendEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(sendComment),
    mergeMap(({ payload: { text, attachTo, type, ...payload } }) => {
      const state = store.getState();
      const attachToUser = payload.attachToUser ?? services.User.getClientContext(state);
      const sender = getCurrentUserData(state);
      const comment = getCommentModel({ text, attachTo, type, attachToUser, sender });
      // A comment on a scheduled workout waits until it can be sent together with the workout's results. But results can only
      // be saved for the selected user, so comments on another user's workout are sent at once.
      const isTakenAlong = attachToUser === services.User.id(state);
      if (isTakenAlong && type === commentTypes.DAILY_WORKOUT && isScheduled(attachTo)(state)) {
        const { workoutID, date } = state.workout.data.byId[Number(attachTo)]?.[0] ?? {};
        const planned = workoutID !== undefined && date ? { workoutID, date } : undefined;
        return of(commentToBeSent({ ...comment, planned }));
      }
      return concat(of(newComment(comment)), deliver(comment, false, store, services));
    }),
  );

/** Ignores a second press while the comment is being sent. */
const retryEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(retrySendComment),
    exhaustPer(
      ({ payload }) => payload.localCommentId,
      ({ payload }) => {
        const state = store.getState();
        const comment = getCommentById(payload.localCommentId)(state);
        if (!comment) return EMPTY;
        const user = getCommentUser(comment.user)(state) ?? { id: comment.user };
        return deliver({ ...comment, user, reactions: [] }, true, store, services);
      },
    ),
  );

/**
 * Updates the number of comments after a comment that waits for a workout's results was stored. `sendEpic` can't do this,
 * because it ends before the comment is in the store.
 */
const countEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(commentToBeSent),
    mergeMap(({ payload: { comment } }) => updateCommentCount(comment, getState())),
  );

export const sendEpics = combineEpics(sendEpic, countEpic, retryEpic);
