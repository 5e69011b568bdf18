import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { ItemId } from '@/ui/conversation/reactions/reactionTypes';

/** The kinds of items that people comment on, in the server's words. An activity counts as a workout. */
export const commentTypes = {
  DAILY_WORKOUT: 'dailyWorkout',
  DAILY_NUTRITION: 'dailyNutrition',
  PROGRESS_PHOTO: 'progressPhoto',
  BODY_STATS: 'bodyStats',
} as const;
export type CommentType = (typeof commentTypes)[keyof typeof commentTypes];

/** What can be commented on: the item's kind in the comments' own words, its id, and whose it is where that is known. */
export type CommentedItem = { type: string; attachTo: number | string; attachToUser?: number };

/** The server's id, or the app's own as long as the server doesn't have the comment. */
export type CommentId = ItemId;

export type CommentUser = { id: number; firstName?: string; lastName?: string; profileIconUrl?: string | null };

export type CommentRecord<User = CommentUser> = CommentedItem & {
  commentID: CommentId;
  user: User;
  comments: string;
  reactions: { user: User; reaction: string }[];
  /** In UTC, written so that the order of the texts is that of the times. */
  created: string;
  /** How hard a workout felt, where that was said with the comment. */
  data?: { dailyWorkout?: { rpe?: number } };
};

/** Users are stored apart, and stand here with their ids. */
export type StoredComment = CommentRecord<number> & {
  /** What the app called it before the server gave it an id. */
  localId?: string;
  /** The workout that a waiting comment is about. The server gives some another id once they are done. */
  planned?: { workoutID: number; date: string };
};

type CommentTables = {
  comment: Record<CommentId, StoredComment>;
  user: Record<number, CommentUser>;
};

/** Comments on whatever was opened. Filled by the comments' epics; items are named by `createCommentDataKey`. */
export type CommentsState = {
  /** Oldest first, as the server lists them. Those that it doesn't have yet stand at the end. */
  comments: CommentTables & { attachTo: Record<string, CommentId[]> };
  progress: { loadCommentsProgress: Record<string, boolean>; sendCommentProgress: Record<CommentId, boolean> };
  error: { loadCommentsError: Record<string, FetchStatus>; sendCommentError: Record<CommentId, true> };
  /** By the item's id alone. */
  numberOfComents: { numberOfComments: Record<number | string, number> };
  /** Comments on workouts that are still ahead, by the workout's id. They go to the server with the workout's results. */
  toBeSent: CommentTables & { attachTo: Record<number | string, CommentId[]> };
  /** The items that were liked with one tap, by `quickLikeKey`: true once the server has it, and false on the way there. */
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
