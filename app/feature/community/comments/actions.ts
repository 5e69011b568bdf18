import { createAction } from '@/core/store/action';
import type { CommentedItem, CommentId, CommentRecord } from '@/feature/community/comments/types';
import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

// Actions that load, open or change comments

export const getComments = createAction<CommentedItem>('GET_COMMENTS_V4');
/** Reloads an item's comments, for example after the server has reported a new one. */
export const updateCommentsList = createAction<Partial<CommentedItem>>('UPDATE_COMMENTS_LIST_V4');
export const openComments = createAction<CommentedItem>('OPEN_COMMENTS_V4');
export const sendComment = createAction('SEND_COMMENT_V4', (text: string, item: CommentedItem) => ({
  payload: { text, ...item },
}));
export const retrySendComment = createAction('RETRY_SEND_COMMENT_V4', (localCommentId: CommentId) => ({
  payload: { localCommentId },
}));
/** Adds a reaction to a comment, or removes it if the user has already added the same one. */
export const reactOnComment = createAction(
  'ADD_COMMENT_REACTION_V4',
  (type: ReactionType, commentId: CommentId, commentThreadData: CommentedItem) => ({
    payload: { type, commentId, commentThreadData },
  }),
);
/**
 * Deletes the comments on a scheduled workout that haven't been sent yet. They were waiting to be sent together with the
 * workout's results.
 */
export const deleteCommentsToBeSent = createAction('DELETE_COMMENTS_TO_BE_SENT_V4', (id: number | string) => ({
  payload: { id },
}));

/**
 * The item that gets a thumbs-up, at most once. Progress photos can be liked by day: with `photoDate`, the first photo of that
 * day gets the like.
 */
export type QuickLike = CommentedItem & { photoDate?: string };
export const sendQuickLikeComment = createAction<QuickLike>('SEND_QUICK_LIKE_COMMENT');

// Actions that only change the store

/** Stores how many comments an item has. */
export const totalNumberOfComments = createAction(
  'NUMBER_OF_COMMENTS_V4',
  (attachTo: number | string, numberOfComments: number) => ({ payload: { attachTo, numberOfComments } }),
);

type List = Pick<CommentedItem, 'attachTo' | 'type'>;
const ofList = (attachTo: List['attachTo'], type: string) => ({ payload: { attachTo, type } });

/**
 * Stores the server's list of an item's comments. `before` contains the ids that the store had when the request was sent.
 * Comments that were added later are kept, even if the server's list lacks them.
 */
export const commentsDocument = createAction(
  'V4_COMMENTS_DOCUMENT',
  ({ comments }: { comments: CommentRecord[] }, list: CommentedItem, before: readonly CommentId[] = []) => ({
    payload: { ...list, comments, before },
  }),
);
export const newComment = createAction('V4_ADD_NEW_COMMENT', (comment: CommentRecord) => ({ payload: { comment } }));
/** Replaces the local id of a comment with the server's id. */
export const updateCommentId = createAction<List & { localCommentId: CommentId; newCommentId: CommentId }>(
  'V4_UPDATE_COMMENT_ID',
);
export const deleteComment = createAction(
  'V4_DELETE_COMMENT',
  (commentID: CommentId, type: string, attachTo: List['attachTo']) => ({ payload: { commentID, type, attachTo } }),
);

export const loadCommentsError = createAction(
  'V4_LOAD_COMMENTS_ERROR',
  (attachTo: List['attachTo'], type: string, errorCode?: number) => ({ payload: { attachTo, type, errorCode } }),
);
export const clearCommentsError = createAction('V4_CLEAR_COMMENTS_ERROR', ofList);
export const loadCommentsProgress = createAction(
  'LOAD_COMMENTS_PROGRESS',
  (attachTo: List['attachTo'], type: string, progress: boolean) => ({ payload: { attachTo, type, progress } }),
);

const ofLocal = (localCommentID: CommentId) => ({ payload: { localCommentID } });
export const sendCommentError = createAction('V4_SEND_COMMENT_ERROR', ofLocal);
export const clearSendCommentError = createAction('V4_CLEAR_SEND_COMMENT_ERROR', ofLocal);
export const sendCommentProgress = createAction('SEND_COMMENT_PROGRESS', (commentID: CommentId, progress: boolean) => ({
  payload: { commentID, progress },
}));

type WaitingComment = CommentRecord & { planned?: { workoutID: number; date: string } };
/** Keeps a comment on a scheduled workout until the workout's results are sent. */
export const commentToBeSent = createAction('V4_ADD_COMMENT_TO_BE_SENT', (comment: WaitingComment) => ({
  payload: { comment },
}));
/** Removes the comments with these `ids` from those that wait for the workout's results. Without `ids`, removes all of them. */
export const clearCommentsToBeSent = createAction(
  'V4_CLEAR_COMMENTS_TO_BE_SENT',
  (attachTo: number | string, ids?: readonly CommentId[]) => ({ payload: { attachTo, ids } }),
);

/**
 * Returns the actions to dispatch after a workout was saved together with the comments that were waiting for it. They stop
 * waiting, and the workout's comments are reloaded. `newID` is the workout's id after saving.
 */
export const commentsSaved = (id: number, newID: number, ids: readonly CommentId[], attachToUser?: number) =>
  ids.length
    ? [clearCommentsToBeSent(id, ids), updateCommentsList({ type: 'dailyWorkout', attachTo: newID, attachToUser })]
    : [];

/** Stores the progress of a one-tap like. `null` means that the request failed, so the user can like the item again. */
export const quickLikeState = createAction('QUICK_LIKE_STATE', (key: string, isSent: boolean | null) => ({
  payload: { key, isSent },
}));
