import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { ItemId } from '@/ui/conversation/reactions/reactionTypes';

/** The types of items that can have comments, with the server's names. An activity counts as a workout. */
export const commentTypes = {
  DAILY_WORKOUT: 'dailyWorkout',
  DAILY_NUTRITION: 'dailyNutrition',
  PROGRESS_PHOTO: 'progressPhoto',
  BODY_STATS: 'bodyStats',
} as const;
export type CommentType = (typeof commentTypes)[keyof typeof commentTypes];

/** An item that can have comments: its type, its id and, if known, the user to whom it belongs. */
export type CommentedItem = { type: string; attachTo: number | string; attachToUser?: number };

/** The id of a comment: the server's id, or a local one until the server has stored the comment. */
export type CommentId = ItemId;

export type CommentUser = { id: number; firstName?: string; lastName?: string; profileIconUrl?: string | null };

export type CommentRecord<User = CommentUser> = CommentedItem & {
  commentID: CommentId;
  user: User;
  comments: string;
  reactions: { user: User; reaction: string }[];
  /** A UTC time as a string. The strings have the same order as the times. */
  created: string;
  /** `rpe` says how hard the workout felt, if the user has rated that with the comment. */
  data?: { dailyWorkout?: { rpe?: number } };
};

/** A comment in the store. It contains the ids of users, who are stored separately. */
export type StoredComment = CommentRecord<number> & {
  /** The id that the comment had before the server gave it one. */
  localId?: string;
  /**
   * The workout of a waiting comment. Some workouts get a new id on the server when they are completed, so their id isn't
   * enough to find them.
   */
  planned?: { workoutID: number; date: string };
};

type CommentTables = {
  comment: Record<CommentId, StoredComment>;
  user: Record<number, CommentUser>;
};

/** The comments on all opened items. `createCommentDataKey` returns the key of an item. */
export type CommentsState = {
  /** The comments on each item, oldest first. Comments that the server doesn't have yet are at the end. */
  comments: CommentTables & { attachTo: Record<string, CommentId[]> };
  progress: { loadCommentsProgress: Record<string, boolean>; sendCommentProgress: Record<CommentId, boolean> };
  error: { loadCommentsError: Record<string, FetchStatus>; sendCommentError: Record<CommentId, true> };
  /** The number of comments on each item. The key is the item's id without its type. */
  numberOfComents: { numberOfComments: Record<number | string, number> };
  /** Comments on scheduled workouts, by the workout's id. They are sent together with the workout's results. */
  toBeSent: CommentTables & { attachTo: Record<number | string, CommentId[]> };
  /**
   * The items that were liked with one tap, by `quickLikeKey`. The value is true once the server has the like, and false while
   * it is being sent.
   */
  quickLikes: Record<string, boolean>;
};

declare module '@/core/store/state' {
  interface RootState {
    commentsV4: CommentsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    CommentsThread: CommentedItem;
  }
}
