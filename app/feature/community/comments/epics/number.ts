import { EMPTY, type Observable, of } from 'rxjs';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { totalNumberOfComments } from '@/feature/community/comments/actions';
import { isLocalId } from '@/feature/community/comments/keys';
import { getCommentsList, getCommentToBeSent } from '@/feature/community/comments/selectors';
import { type CommentedItem, commentTypes } from '@/feature/community/comments/types';
import { refreshPhotoComments } from '@/feature/progress/photos/actions';

/**
 * Says how many comments an item has by now: those that the server has, and those that wait for the workout. Photos carry
 * their numbers themselves.
 */
export const tellNumber = ({ type, attachTo, attachToUser }: CommentedItem, state: RootState): Observable<Action> => {
  if (type === commentTypes.PROGRESS_PHOTO) {
    return state.photos ? of(refreshPhotoComments(undefined, attachToUser)) : EMPTY;
  }
  const counted = getCommentsList(
    type,
    attachTo,
  )(state).filter((id) => !isLocalId(id) || getCommentToBeSent(id)(state));
  return of(totalNumberOfComments(attachTo, counted.length));
};
