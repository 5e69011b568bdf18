import { concat, defer, EMPTY, filter, from, ignoreElements, map, mergeMap, of, tap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { reloadOpenScreens } from '@/core/requests/actions';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { catchFailure, getErrorCode, ifConnected } from '@/core/requests/helpers';
import { inPlace, inPlaceOf } from '@/core/requests/inPlace';
import { onceReopened } from '@/core/socket/onceReopened';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  clearCommentsError,
  clearSendCommentError,
  commentsDocument,
  getComments,
  loadCommentsError,
  loadCommentsProgress,
  openComments,
  reactOnComment,
  updateCommentId,
  updateCommentsList,
} from '@/feature/community/comments/actions';
import { updateCommentCount } from '@/feature/community/comments/epics/number';
import { findArrived } from '@/feature/community/comments/epics/send';
import { createCommentDataKey, isLocalId } from '@/feature/community/comments/keys';
import { getCommentById, getCommentsList, getSendCommentError } from '@/feature/community/comments/selectors';
import type { CommentedItem, CommentId, CommentRecord } from '@/feature/community/comments/types';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openComments),
    mergeMap(({ payload }) => [
      inPlace(getComments(payload)),
      navigateTo(RouteNames.CommentsThread, payload, createCommentDataKey(payload.attachTo, payload.type)),
    ]),
  );

/**
 * Checks whether the server has a comment after all, although its request seemed to have failed. If so, the server's comment
 * replaces the local one.
 */
const settle = (
  localCommentId: CommentId,
  { type, attachTo }: CommentedItem,
  listed: readonly CommentRecord[],
  state: RootState,
): Action[] => {
  const comment = getCommentById(localCommentId)(state);
  const sent = comment && { ...comment, user: { id: comment.user }, reactions: [] };
  const newCommentId = sent && findArrived(sent, listed, state)?.commentID;
  return newCommentId
    ? [updateCommentId({ type, attachTo, localCommentId, newCommentId }), clearSendCommentError(localCommentId)]
    : [];
};

const getHeld = ({ type, attachTo }: CommentedItem, { commentsV4 }: RootState): readonly CommentId[] | undefined =>
  commentsV4.comments.attachTo[createCommentDataKey(attachTo, type)];

let lastRequest = 0;
/** The number of the newest request whose response was shown, for each list. */
const newest = new Map<string, number>();

/** Loads a list. If it is requested twice, only the response to the last request counts, whichever arrives first. */
const getList$ = (item: Required<CommentedItem>, { commentService }: Pick<Services, 'commentService'>) =>
  defer(() => {
    const key = createCommentDataKey(item.attachTo, item.type);
    lastRequest += 1;
    const request = lastRequest;
    return commentService.getList$(item).pipe(
      filter(() => (newest.get(key) ?? 0) < request),
      tap(() => newest.set(key, request)),
    );
  });

const loadEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getComments, updateCommentsList),
    mergeMap((asked) => {
      const { User } = services;
      const { type, attachTo, attachToUser = User.getClientContext(getState()) } = asked.payload;
      if (!type || !attachTo) return EMPTY;
      const item = { type, attachTo, attachToUser };
      const ids = getHeld(item, getState());
      const isKnown = ids && (!ids.length || !ids.every(isLocalId));
      return getList$(item, services).pipe(
        mergeMap((comments) =>
          concat<Action[]>(
            of(commentsDocument({ comments }, item, ids), clearCommentsError(attachTo, type)),
            defer(() =>
              getCommentsList(type, attachTo)(getState()).filter((id) => getSendCommentError(id)(getState())),
            ).pipe(mergeMap((id) => from(settle(id, item, comments, getState())))),
            defer(() => updateCommentCount(item, getState())),
          ),
        ),
        inPlaceOf(asked, isKnown, {
          progress: (isLoading) => loadCommentsProgress(attachTo, type, isLoading),
          fail: (failure) => [loadCommentsError(attachTo, type, getErrorCode(failure))],
        }),
      );
    }),
  );

/**
 * Ignores further presses on a reaction until the reloaded list contains it. Otherwise a double press would remove it again.
 */
const reactionEpic: Epic = (actions, { getState }, { commentService, User }) =>
  actions.pipe(
    ofType(reactOnComment),
    exhaustPer(
      ({ payload }) => `${payload.commentId} ${payload.type}`,
      ({ payload: { type: reaction, commentId, commentThreadData } }) => {
        const ownID = User.id(getState(), true);
        const { attachToUser = User.getClientContext(getState()), type, attachTo } = commentThreadData;
        const item = { type, attachTo, attachToUser };
        const isGiven = getCommentById(commentId)(getState())?.reactions.some(
          (one) => one.user === ownID && one.reaction === reaction,
        );
        const change$ = isGiven
          ? commentService.deleteReaction$(commentId, ownID, reaction)
          : commentService.addReaction$(item, commentId, ownID, reaction);
        const list$ = defer(() => {
          const before = getHeld(item, getState());
          return getList$(item, { commentService }).pipe(
            map((comments) => commentsDocument({ comments }, item, before)),
          );
        });
        return concat(
          change$.pipe(ignoreElements(), catchFailure()),
          // Reloads the comments after a failure, too, because the server may have changed the reaction anyway. The next press
          // depends on this: it adds a missing reaction, and removes an existing one.
          list$.pipe(catchFailure()),
        ).pipe(ifConnected);
      },
    ),
  );

/** The app gets no events while the socket is closed. So reloads the open comments when the socket opens again. */
const catchUpEpic: Epic = (actions, _store, { NavigationService }) =>
  actions.pipe(
    ofType(webSocketReopened, reloadOpenScreens),
    onceReopened(actions),
    mergeMap(() =>
      (NavigationService.selectors.getSnapshot()?.routes ?? [])
        .filter(({ name }) => name === RouteNames.CommentsThread)
        .map(({ params }) => inPlace(updateCommentsList(params as CommentedItem))),
    ),
  );

export const loadEpics = combineEpics(openEpic, loadEpic, reactionEpic, catchUpEpic);
