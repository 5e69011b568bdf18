import { lruMemoize, weakMapMemoize } from 'reselect';
import { workoutStatus } from '@/common/workouts/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import type { QuickLike } from '@/feature/community/comments/actions';
import { createCommentDataKey, quickLikeKey } from '@/feature/community/comments/keys';
import { type CommentId, type CommentUser, commentTypes, type StoredComment } from '@/feature/community/comments/types';
import { isCompactAfter, isFirstOfDay } from '@/ui/conversation/neighbours';
import { groupReactions } from '@/ui/conversation/reactions/reactionTypes';

type ItemKey = number | string;
const NONE: CommentId[] = [];

// Selectors for comments that wait for a workout's results

export const getCommentsToBeSentList =
  (attachTo: ItemKey) =>
  ({ commentsV4 }: RootState): readonly CommentId[] =>
    commentsV4.toBeSent.attachTo[attachTo] ?? NONE;
export const getCommentToBeSent =
  (commentId: CommentId) =>
  ({ commentsV4 }: RootState): StoredComment | undefined =>
    commentsV4.toBeSent.comment[commentId];
/** Selects the comments that wait for a workout's results, in the format of the request that sends both together. */
export const getCommentsForRequest = (attachTo: ItemKey) => (state: RootState) =>
  getCommentsToBeSentList(attachTo)(state).flatMap((id) => {
    const comment = getCommentToBeSent(id)(state)?.comments;
    return comment ? [{ comment }] : [];
  });

/** True if the store contains this workout or activity, and it is scheduled. */
export const isScheduled =
  (id: ItemKey) =>
  ({ workout, cardio }: RootState) =>
    [workout.data.byId[Number(id)]?.[0], cardio.cardioById[Number(id)]].some(
      (item) => item?.status === workoutStatus.scheduled,
    );

// Selectors for the comments on an item

const join = weakMapMemoize((stored: readonly CommentId[], waiting: readonly CommentId[]) =>
  waiting.length ? [...stored, ...waiting] : stored,
);
/** The ids of an item's comments, oldest first. Comments that wait for the workout come last. */
export const getCommentsList = (type: string, attachTo: ItemKey) => (state: RootState) =>
  join(
    state.commentsV4.comments.attachTo[createCommentDataKey(attachTo, type)] ?? NONE,
    type === commentTypes.DAILY_WORKOUT ? getCommentsToBeSentList(attachTo)(state) : NONE,
  );
export const getLoadCommentsProgress =
  (type: string, attachTo: ItemKey) =>
  ({ commentsV4 }: RootState) =>
    commentsV4.progress.loadCommentsProgress[createCommentDataKey(attachTo, type)] ?? false;
/** Selects why an item's comments couldn't be loaded. `undefined` if there was no error. */
export const getLoadCommentsError =
  (type: string, attachTo: ItemKey) =>
  ({ commentsV4 }: RootState): FetchStatus | undefined =>
    commentsV4.error.loadCommentsError[createCommentDataKey(attachTo, type)];
/** Selects the number of comments on an item. `undefined` until it has been loaded. */
export const getNumberOfComments =
  (id: ItemKey) =>
  ({ commentsV4 }: RootState): number | undefined =>
    commentsV4.numberOfComents.numberOfComments[id];

// Selectors for a single comment

export const getCommentById =
  (id: CommentId) =>
  (state: RootState): StoredComment | undefined =>
    state.commentsV4.comments.comment[id] ?? getCommentToBeSent(id)(state);
export const getCommentUser =
  (userId: number) =>
  ({ commentsV4 }: RootState): CommentUser | undefined =>
    commentsV4.comments.user[userId] ?? commentsV4.toBeSent.user[userId];
export const getSendCommentProgress =
  (id: CommentId) =>
  ({ commentsV4 }: RootState) =>
    commentsV4.progress.sendCommentProgress[id] ?? false;
export const getSendCommentError =
  (id: CommentId) =>
  ({ commentsV4 }: RootState) =>
    commentsV4.error.sendCommentError[id] ?? false;
/** True as soon as the server has the comment. Before that, users can't react to it. */
export const isSendCommentSucceeded = (id: CommentId) => (state: RootState) =>
  !getSendCommentProgress(id)(state) && !getSendCommentError(id)(state) && !getCommentToBeSent(id)(state);

// Selectors for the row of a comment

/** Selects the comment that is above this one in the list. */
export const getPreviousComment = (id: CommentId) => (state: RootState) => {
  const comment = getCommentById(id)(state);
  if (!comment) return undefined;
  const list = getCommentsList(comment.type, comment.attachTo)(state);
  const place = list.indexOf(id);
  return place > 0 ? getCommentById(list[place - 1])(state) : undefined;
};
const toWritten = (comment?: StoredComment) => comment && { sender: comment.user, time: comment.created };
export const isCompactComment = (id: CommentId) => (state: RootState) =>
  isCompactAfter(toWritten(getPreviousComment(id)(state)), toWritten(getCommentById(id)(state)));
export const showCommentDateTitle = (id: CommentId) => (state: RootState) => {
  const comment = toWritten(getCommentById(id)(state));
  return Boolean(comment && isFirstOfDay(toWritten(getPreviousComment(id)(state)), comment));
};

const nameOf = ({ firstName = '', lastName = '' }: Partial<CommentUser> = {}) => `${firstName} ${lastName}`.trim();
export const getCommentSenderName = (id: CommentId) => (state: RootState) =>
  nameOf(getCommentUser(getCommentById(id)(state)?.user ?? 0)(state));

const group = weakMapMemoize(groupReactions);
export const selectCommentFormatedReactions = (id: CommentId) => (state: RootState) => {
  const reactions = getCommentById(id)(state)?.reactions;
  return reactions && group(reactions);
};
/** Selects the name and picture of a user for the list of reactions. */
export const selectCommentUserInfo = (userId: number) => {
  const toInfo = lruMemoize((user?: CommentUser) => ({ name: nameOf(user), profileIconUrl: user?.profileIconUrl }));
  return (state: RootState) => toInfo(getCommentUser(userId)(state));
};

/** True if the user has liked this item with one tap. This is true from the tap on, unless the request fails. */
export const isQuickLiked =
  (item: QuickLike) =>
  ({ commentsV4 }: RootState) =>
    quickLikeKey(item) in commentsV4.quickLikes;
