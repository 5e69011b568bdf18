import { concat, EMPTY, map, mergeMap, type Observable, of } from 'rxjs';
import { answerFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { type QuickLike, quickLikeState, sendQuickLikeComment } from '@/feature/community/comments/actions';
import { quickLikeKey } from '@/feature/community/comments/keys';
import { isQuickLiked } from '@/feature/community/comments/selectors';
import { type CommentRecord, commentTypes } from '@/feature/community/comments/types';

const THUMBS_UP = '👍';

/** Emits the id of the item that gets the like. For a day of photos, this is the first photo. */
const getTarget$ = (
  { type, attachTo, photoDate }: QuickLike,
  attachToUser: number,
  { PhotoService }: Services,
): Observable<number | string> => {
  if (type !== commentTypes.PROGRESS_PHOTO || !photoDate) return of(attachTo);
  const [date] = photoDate.split(/[ T]/);
  return PhotoService.getStartEndList$(attachToUser, date, date).pipe(
    map(([day]) => {
      const photo = day?.front ?? day?.side ?? day?.back;
      if (!photo) throw new Error('There is no photo left to like');
      return photo;
    }),
  );
};

/** Sends one thumbs-up for an item, even if the user taps several times or has already liked it on another phone. */
export const quickLikeEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(sendQuickLikeComment),
    mergeMap(({ payload }) => {
      const { commentService, User } = services;
      const state = getState();
      if (isQuickLiked(payload)(state)) return EMPTY;
      const key = quickLikeKey(payload);
      const ownID = User.id(state, true);
      const attachToUser = payload.attachToUser ?? User.getClientContext(state);
      const isGiven = ({ user, comments }: CommentRecord) => user.id === ownID && comments === THUMBS_UP;
      const like$ = getTarget$(payload, attachToUser, services).pipe(
        mergeMap((attachTo) => {
          if (!attachTo) throw new Error('There is nothing to like');
          const item = { type: payload.type, attachTo, attachToUser };
          return commentService.add$(item, ownID, THUMBS_UP, {
            maybeAdded: true,
            find$: () => commentService.getList$(item).pipe(map((comments) => comments.find(isGiven)?.commentID)),
          });
        }),
        map(() => quickLikeState(key, true)),
        answerFailure((): Action[] => [quickLikeState(key, null)]),
      );
      return concat(of(quickLikeState(key, false)), like$);
    }),
  );
