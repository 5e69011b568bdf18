import { combineReducers } from '@reduxjs/toolkit';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import {
  clearCommentsError,
  clearCommentsToBeSent,
  clearSendCommentError,
  commentsDocument,
  commentToBeSent,
  deleteComment,
  deleteCommentsToBeSent,
  loadCommentsError,
  loadCommentsProgress,
  newComment,
  quickLikeState,
  sendCommentError,
  sendCommentProgress,
  totalNumberOfComments,
  updateCommentId,
} from '@/feature/community/comments/actions';
import { createCommentDataKey, isLocalId } from '@/feature/community/comments/keys';
import type { CommentRecord, CommentsState } from '@/feature/community/comments/types';

type Tables = Pick<CommentsState['comments'], 'comment' | 'user'>;

/** Stores a comment. Its author and the users who reacted are stored separately. */
const putComment = ({ comment, user }: Tables, { user: sender, reactions, ...sent }: CommentRecord) => {
  for (const one of [sender, ...reactions.map((reaction) => reaction.user)]) user[one.id] = { ...user[one.id], ...one };
  const id = sent.commentID;
  comment[id] = {
    ...sent,
    user: sender.id,
    reactions: reactions.map(({ reaction, user: { id: by } }) => ({ reaction, user: by })),
    localId: comment[id]?.localId,
  };
  return id;
};

/** Adds a comment to the end of its item's list, unless the list already contains it. */
const add = (branch: CommentsState['toBeSent'], key: number | string, comment: CommentRecord) => {
  const id = putComment(branch, comment);
  branch.attachTo[key] ??= [];
  if (!branch.attachTo[key].includes(id)) branch.attachTo[key].push(id);
};

const noComments: CommentsState['comments'] = { attachTo: {}, comment: {}, user: {} };

const commentsReducer = createReducer(noComments, (on) => {
  on.addCase(commentsDocument, (state, { payload: { attachTo, type, comments, before } }) => {
    const key = createCommentDataKey(attachTo, type);
    const listed = comments.map((comment) => putComment(state, { ...comment, attachTo, type }));
    // Keeps comments that aren't in the response because they are still being sent, or were sent while it was loading.
    const others = (state.attachTo[key] ?? []).filter(
      (id) => state.comment[id] && !listed.includes(id) && (isLocalId(id) || !before.includes(id)),
    );
    state.attachTo[key] = [...listed, ...others];
  })
    .addCase(newComment, (state, { payload: { comment } }) =>
      add(state, createCommentDataKey(comment.attachTo, comment.type), comment),
    )
    .addCase(updateCommentId, (state, { payload: { attachTo, type, localCommentId, newCommentId } }) => {
      const comment = state.comment[localCommentId];
      if (!comment || !isLocalId(localCommentId)) return;
      delete state.comment[localCommentId];
      const arrived = state.comment[newCommentId];
      state.comment[newCommentId] = { ...comment, ...arrived, commentID: newCommentId, localId: localCommentId };

      const list = state.attachTo[createCommentDataKey(attachTo, type)] ?? [];
      const place = list.indexOf(localCommentId);
      if (place < 0) return;
      // If the reloaded list already contains the server's comment, removes its local copy.
      if (list.includes(newCommentId)) list.splice(place, 1);
      else list[place] = newCommentId;
    })
    .addCase(deleteComment, (state, { payload: { commentID, type, attachTo } }) => {
      delete state.comment[commentID];
      const key = createCommentDataKey(attachTo, type);
      if (state.attachTo[key]) state.attachTo[key] = state.attachTo[key].filter((id) => id !== commentID);
    });
});

const noProgress: CommentsState['progress'] = { loadCommentsProgress: {}, sendCommentProgress: {} };

const progressReducer = createReducer(noProgress, (on) => {
  on.addCase(loadCommentsProgress, (state, { payload: { attachTo, type, progress } }) => {
    state.loadCommentsProgress[createCommentDataKey(attachTo, type)] = progress;
  }).addCase(sendCommentProgress, ({ sendCommentProgress: sending }, { payload: { commentID, progress } }) => {
    if (progress) sending[commentID] = true;
    else delete sending[commentID];
  });
});

const noError: CommentsState['error'] = { loadCommentsError: {}, sendCommentError: {} };

const errorReducer = createReducer(noError, (on) => {
  on.addCase(loadCommentsError, (state, { payload: { attachTo, type, errorCode } }) => {
    state.loadCommentsError[createCommentDataKey(attachTo, type)] = configFetchStatus(Status.Error, errorCode);
  })
    .addCase(clearCommentsError, (state, { payload: { attachTo, type } }) => {
      delete state.loadCommentsError[createCommentDataKey(attachTo, type)];
    })
    .addCase(sendCommentError, (state, { payload: { localCommentID } }) => {
      state.sendCommentError[localCommentID] = true;
    })
    .addCase(clearSendCommentError, (state, { payload: { localCommentID } }) => {
      delete state.sendCommentError[localCommentID];
    })
    .addCase(deleteComment, (state, { payload: { commentID } }) => {
      delete state.sendCommentError[commentID];
    });
});

const noNumbers: CommentsState['numberOfComents'] = { numberOfComments: {} };

const numberReducer = createReducer(noNumbers, (on) => {
  on.addCase(totalNumberOfComments, (state, { payload: { attachTo, numberOfComments } }) => {
    state.numberOfComments[attachTo] = numberOfComments;
  });
});

const nothingWaits: CommentsState['toBeSent'] = { attachTo: {}, comment: {}, user: {} };

const toBeSentReducer = createReducer(nothingWaits, (on) => {
  const take = (
    state: CommentsState['toBeSent'],
    attachTo: number | string,
    ids: readonly (number | string)[] = state.attachTo[attachTo] ?? [],
  ) => {
    for (const id of ids) delete state.comment[id];
    const others = (state.attachTo[attachTo] ?? []).filter((id) => !ids.includes(id));
    if (others.length) state.attachTo[attachTo] = others;
    else delete state.attachTo[attachTo];
  };
  on.addCase(commentToBeSent, (state, { payload: { comment } }) => add(state, comment.attachTo, comment))
    .addCase(clearCommentsToBeSent, (state, { payload: { attachTo, ids } }) => take(state, attachTo, ids))
    .addCase(deleteCommentsToBeSent, (state, { payload: { id } }) => take(state, id));
});

const noLikes: CommentsState['quickLikes'] = {};

const quickLikesReducer = createReducer(noLikes, (on) => {
  on.addCase(quickLikeState, (state, { payload: { key, isSent } }) => {
    if (isSent === null) delete state[key];
    else state[key] = isSent;
  });
});

export const commentsV4Reducer = combineReducers({
  comments: commentsReducer,
  progress: progressReducer,
  error: errorReducer,
  numberOfComents: numberReducer,
  toBeSent: toBeSentReducer,
  quickLikes: quickLikesReducer,
});
