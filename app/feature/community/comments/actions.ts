import { createAction } from '@/core/store/action';
import type { CommentedItem, CommentId, CommentRecord } from '@/feature/community/comments/types';
import type { ReactionType } from '@/ui/conversation/reactions/reactionTypes';

// What is asked for

export const getComments = createAction<CommentedItem>('GET_COMMENTS_V4');
/** Loads an item's comments again, after the server has told of a new one. */
export const updateCommentsList = createAction<Partial<CommentedItem>>('UPDATE_COMMENTS_LIST_V4');
export const openComments = createAction<CommentedItem>('OPEN_COMMENTS_V4');
export const sendComment = createAction('SEND_COMMENT_V4', (text: string, item: CommentedItem) => ({
  payload: { text, ...item },
}));
export const retrySendComment = createAction('RETRY_SEND_COMMENT_V4', (localCommentId: CommentId) => ({
  payload: { localCommentId },
}));
/** Gives a reaction, or takes back the same one. */
export const reactOnComment = createAction(
  'ADD_COMMENT_REACTION_V4',
  (type: ReactionType, commentId: CommentId, commentThreadData: CommentedItem) => ({
    payload: { type, commentId, commentThreadData },
  }),
);
/** Gives up the comments that wait for a workout. */
export const deleteCommentsToBeSent = createAction('DELETE_COMMENTS_TO_BE_SENT_V4', (id: number | string) => ({
  payload: { id },
}));

/**
 * A thumbs-up for an item, once. Of progress photos a day can be liked in place of a photo: with `photoDate`, its first
 * photo gets the like.
 */
export type QuickLike = CommentedItem & { photoDate?: string };
export const sendQuickLikeComment = createAction<QuickLike>('SEND_QUICK_LIKE_COMMENT');

// What the epics tell the slice

/** Says how many comments an item has. */
export const totalNumberOfComments = createAction(
  'NUMBER_OF_COMMENTS_V4',
  (attachTo: number | string, numberOfComments: number) => ({ payload: { attachTo, numberOfComments } }),
);

type List = Pick<CommentedItem, 'attachTo' | 'type'>;
const ofList = (attachTo: List['attachTo'], type: string) => ({ payload: { attachTo, type } });

/** An item's comments, as the server has them now. `before` names those that were known when it was asked. */
export const commentsDocument = createAction(
  'V4_COMMENTS_DOCUMENT',
  ({ comments }: { comments: CommentRecord[] }, list: CommentedItem, before: readonly CommentId[] = []) => ({
    payload: { ...list, comments, before },
  }),
);
export const newComment = createAction('V4_ADD_NEW_COMMENT', (comment: CommentRecord) => ({ payload: { comment } }));
/** The server has the comment, and has named it. */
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
/** Keeps a comment on a workout that is still ahead. */
export const commentToBeSent = createAction('V4_ADD_COMMENT_TO_BE_SENT', (comment: WaitingComment) => ({
  payload: { comment },
}));
/** These no longer wait for the workout, or none do. */
export const clearCommentsToBeSent = createAction(
  'V4_CLEAR_COMMENTS_TO_BE_SENT',
  (attachTo: number | string, ids?: readonly CommentId[]) => ({ payload: { attachTo, ids } }),
);

/** A save has taken these along: they are real comments from now on, of a workout that may have got another id by it. */
export const commentsSaved = (id: number, newID: number, ids: readonly CommentId[], attachToUser?: number) =>
  ids.length
    ? [clearCommentsToBeSent(id, ids), updateCommentsList({ type: 'dailyWorkout', attachTo: newID, attachToUser })]
    : [];

/** How a one-tap like fares. `null` says that it was refused, so that it can be given again. */
export const quickLikeState = createAction('QUICK_LIKE_STATE', (key: string, isSent: boolean | null) => ({
  payload: { key, isSent },
}));
