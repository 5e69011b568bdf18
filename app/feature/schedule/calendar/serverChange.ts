import {
  catchError,
  concat,
  defer,
  EMPTY,
  from,
  ignoreElements,
  map,
  mergeMap,
  type Observable,
  type ObservableInput,
  of,
  tap,
} from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { handleServerError, isConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  calendarForceUpdate,
  calendarMove,
  refreshCalendar,
  restoreCalendarItem,
} from '@/feature/schedule/calendar/actions';
import { isItem } from '@/feature/schedule/calendar/days';
import type { ItemKey, MoveItem } from '@/feature/schedule/calendar/types';

/** What else follows from the server's answer. */
type Follow<Answer, Next = Action[]> = (answer: Answer) => Next;
type Request<Answer> = () => Promise<Answer> | Observable<Answer>;

/** A feature's own request for one of its items in the calendar. It is sent only while there is a connection. */
const send = <Answer>(
  request: Request<Answer>,
  message: string,
  takeBack: Action[] = [],
  follow: Follow<Answer, ObservableInput<Action>> = () => [],
) =>
  isConnected().pipe(
    mergeMap((connected) =>
      connected
        ? defer(request).pipe(
            mergeMap((answer) => concat(follow(answer), of(refreshCalendar()))),
            // An answer may have got lost on the way, so the server has the last word.
            catchError(handleServerError(message, [...takeBack, refreshCalendar()])),
          )
        : from([...takeBack, showInfo('', strings.dialogs.errorNoConnection)]),
    ),
  );

/** Deletes an item that the calendar has taken out of its day already. */
export const deleteOnServer = <Answer>(item: ItemKey, request: Request<Answer>, follow?: Follow<Answer>) =>
  send(request, strings.dialogs.errorDelete, [restoreCalendarItem(item)], follow);

/** What gives an item back to its day, and the row that the user has dragged back to its place. */
export const takeBackMove = ({ id, type, date, newDate }: MoveItem) => [
  calendarMove({ id, type, date: newDate, newDate: date }),
  calendarForceUpdate(),
];

type Move<Answer> = {
  /** Whose item it is. */
  userID: number;
  message?: string;
  /** The item that has to give way on the new day, and the request that deletes it. */
  replaced?: ItemKey & { remove: Request<unknown> };
  follow?: Follow<Answer>;
};

/**
 * Moves an item that the calendar shows on its new day already. What has to give way there is deleted once the item has moved:
 * a refused move costs nobody an entry.
 */
export const moveOnServer = <Answer>(
  item: MoveItem,
  request: Request<Answer>,
  { userID, message = strings.dialogs.errorMove, replaced, follow = () => [] }: Move<Answer>,
  { calendarService, InfoBlock }: Pick<Services, 'calendarService' | 'InfoBlock'>,
) => {
  const isOnNewDay$ = ({ id, type }: ItemKey) =>
    calendarService.getDay$(userID, item.newDate).pipe(map((day) => day?.items.some(isItem(id, type)) ?? false));
  const clearDay$: Observable<Action> = replaced
    ? isOnNewDay$(replaced).pipe(
        // Somebody may have moved it elsewhere while the user was asked.
        mergeMap((isInTheWay) => (isInTheWay ? replaced.remove() : EMPTY)),
        ignoreElements(),
        catchError(handleServerError(strings.dialogs.errorDelete)),
      )
    : EMPTY;
  return send(
    () => defer(request).pipe(tap(() => item.showInfoBlock && InfoBlock.showMovedBlock())),
    message,
    takeBackMove(item),
    (answer) =>
      concat(
        clearDay$,
        defer(() => follow(answer)),
      ),
  );
};
