import { catchError, concat, mergeMap, type Observable } from 'rxjs';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';

type Steps<Wish> = {
  isWanted: (wish: Wish) => boolean;
  isShown: (id: number) => boolean;
  show: (id: number, isMarked: boolean) => Action;
  send: (wish: Wish) => Observable<Action>;
  /** The message if the server's refusal has none. */
  errorText: (wish: Wish) => string;
};

/** Shows a changed favourite state at once, and undoes it if the server refuses the change. */
export const markAtOnce =
  <Wish extends Action & { payload: { id: number } }>({ isWanted, isShown, show, send, errorText }: Steps<Wish>) =>
  (wishes: Observable<Wish>): Observable<Action> =>
    wishes.pipe(
      mergeMap((wish) => {
        const { id } = wish.payload;
        const sent$ = send(wish).pipe(
          catchError((failure) => {
            const undone = isShown(id) === isWanted(wish) ? [show(id, !isWanted(wish))] : [];
            return handleServerError(errorText(wish), undone)(failure);
          }),
        );
        return concat([show(id, isWanted(wish))], sent$);
      }),
    );
