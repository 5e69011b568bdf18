import { createAction } from '@/core/store/action';
import type { CommentedItem } from '@/feature/community/comments/types';

export const openComments = createAction<CommentedItem>('OPEN_COMMENTS_V4');
/** Says how many comments an item has. */
export const totalNumberOfComments = createAction(
  'NUMBER_OF_COMMENTS_V4',
  (attachTo: number | string, numberOfComments: number) => ({ payload: { attachTo, numberOfComments } }),
);
/** Loads an item's comments again, after the server has told of a new one. */
export const updateCommentsList = createAction<Partial<CommentedItem>>('UPDATE_COMMENTS_LIST_V4');
