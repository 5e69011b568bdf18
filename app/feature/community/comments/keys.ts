import type { QuickLike } from '@/feature/community/comments/actions';
import type { CommentId } from '@/feature/community/comments/types';

/** Returns the key of an item's list of comments. */
export const createCommentDataKey = (attachTo: number | string, type: string) => `${type}_${attachTo}`;

/** Returns the key of the draft for a list of comments. */
export const draftKey = (list: string) => `comment_${list}`;

/** Returns the key of a one-tap like. */
export const quickLikeKey = ({ type, attachTo, attachToUser, photoDate }: QuickLike) =>
  [type, attachTo, attachToUser, photoDate].join(':');

/** True if the app created this id, because the server doesn't have the comment yet. */
export const isLocalId = (id: CommentId): id is string => typeof id === 'string';
