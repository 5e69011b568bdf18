import { EMPTY, type Observable, of } from 'rxjs';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { totalNumberOfComments } from '@/feature/community/comments/actions';
import { isLocalId } from '@/feature/community/comments/keys';
import { getCommentsList, getCommentToBeSent } from '@/feature/community/comments/selectors';
import { type CommentedItem, commentTypes } from '@/feature/community/comments/types';
import { refreshPhotoGallery } from '@/feature/progress/photos/actions';
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
import { ANY_WORKOUT, CalendarItemType, type ItemKey } from '@/feature/schedule/calendar/types';

const calendarTypes: Record<string, ItemKey['type'][] | undefined> = {
  [commentTypes.DAILY_WORKOUT]: [ANY_WORKOUT, CalendarItemType.Cardio],
  [commentTypes.DAILY_NUTRITION]: [CalendarItemType.Nutrition],
  [commentTypes.BODY_STATS]: [CalendarItemType.BodyStat],
};

/**
 * Updates the number of comments on an item. For a progress photo, reloads the photo gallery instead, because the number is a
 * part of the photo's record.
 */
export const updateCommentCount = (
  { type, attachTo, attachToUser }: CommentedItem,
  state: RootState,
): Observable<Action> => {
  if (type === commentTypes.PROGRESS_PHOTO) {
    return state.photos ? of(inPlace(refreshPhotoGallery(undefined, attachToUser))) : EMPTY;
  }
  const counted = getCommentsList(
    type,
    attachTo,
  )(state).filter((id) => !isLocalId(id) || getCommentToBeSent(id)(state));
  // The calendar only counts comments that the server has, not those that wait for the workout's results.
  const numberOfComments = counted.filter((id) => !isLocalId(id)).length;
  return of(
    totalNumberOfComments(attachTo, counted.length),
    ...(calendarTypes[type] ?? []).map((kind) => calendarItemRead({ id: attachTo, type: kind }, { numberOfComments })),
  );
};
