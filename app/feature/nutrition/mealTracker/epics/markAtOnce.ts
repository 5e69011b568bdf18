import { catchError, concatMap, groupBy, map, merge, mergeMap, type Observable } from 'rxjs';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';

type Steps<Wish> = {
  isWanted: (wish: Wish) => boolean;
  isShown: (id: number) => boolean;
  show: (id: number, isMarked: boolean) => Action;
  /** Asked at the tap, for the user who is in view then. The request itself may have to wait. */
  send: (wish: Wish) => Observable<Action>;
  /** When the server refuses without a word. */
  errorText: (wish: Wish) => string;
};

/** A heart changes at once. What is sent of it goes out in turn, so that the last tap holds on the server, too. */
export const markAtOnce =
  <Wish extends Action & { payload: { id: number } }>({ isWanted, isShown, show, send, errorText }: Steps<Wish>) =>
  (all: Observable<Wish>): Observable<Action> =>
    all.pipe(
      groupBy(({ payload }) => payload.id),
      mergeMap((wishes) => {
        const id = wishes.key;
        const sent = wishes.pipe(
          map((wish) => [wish, send(wish)] as const),
          concatMap(([wish, request]) =>
            request.pipe(
              catchError((failure) => {
                const undone = isShown(id) === isWanted(wish) ? [show(id, !isWanted(wish))] : [];
                return handleServerError(errorText(wish), undone)(failure);
              }),
            ),
          ),
        );
        return merge(wishes.pipe(map((wish) => show(id, isWanted(wish)))), sent);
      }),
    );
