import { catchError, concat, mergeMap, type Observable } from 'rxjs';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';

type Steps<Asked> = {
  isWanted: (asked: Asked) => boolean;
  isShown: (id: number) => boolean;
  show: (id: number, isMarked: boolean) => Action;
  send: (asked: Asked) => Observable<Action>;
  /** The error message if the server sends none. */
  errorText: (asked: Asked) => string;
};

/** Shows a changed favourite state immediately, and undoes it if the server refuses the change. */
export const markAtOnce =
  <Asked extends Action & { payload: { id: number } }>({ isWanted, isShown, show, send, errorText }: Steps<Asked>) =>
  (actions: Observable<Asked>): Observable<Action> =>
    actions.pipe(
      mergeMap((asked) => {
        const { id } = asked.payload;
        const sent$ = send(asked).pipe(
          catchError((failure) => {
            const undone = isShown(id) === isWanted(asked) ? [show(id, !isWanted(asked))] : [];
            return handleServerError(errorText(asked), undone)(failure);
          }),
        );
        return concat([show(id, isWanted(asked))], sent$);
      }),
    );
