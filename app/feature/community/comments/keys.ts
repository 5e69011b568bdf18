import type { QuickLike } from '@/feature/community/comments/actions';
import type { CommentId } from '@/feature/community/comments/types';

/** Names an item's list of comments. */
export const createCommentDataKey = (attachTo: number | string, type: string) => `${type}_${attachTo}`;

/** Names what is being written for such a list. */
export const draftKey = (list: string) => `comment_${list}`;

/** Names what a one-tap like is for. */
export const quickLikeKey = ({ type, attachTo, attachToUser, photoDate }: QuickLike) =>
  [type, attachTo, attachToUser, photoDate].join(':');

/** Is it the app's own id of a comment that the server doesn't have yet? */
export const isLocalId = (id: CommentId): id is string => typeof id === 'string';
