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
  removeCalendarItem,
  restoreCalendarItem,
} from '@/feature/schedule/calendar/actions';
import { isItem } from '@/feature/schedule/calendar/days';
import { keepShown } from '@/feature/schedule/calendar/shownChanges';
import type { ItemKey, MoveItem } from '@/feature/schedule/calendar/types';

/** A function that returns the actions to dispatch after a successful response. */
type Follow<Answer, Next = Action[]> = (answer: Answer) => Next;
type Request<Answer> = () => Promise<Answer> | Observable<Answer>;

/** Sends a feature's request to change a calendar item. Without a connection, undoes the change and shows a message. */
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
            // The request may have succeeded although its response got lost. So reload the calendar to see the
            // server's state.
            catchError(handleServerError(message, [...takeBack, refreshCalendar()])),
          )
        : from([...takeBack, showInfo('', strings.dialogs.errorNoConnection)]),
    ),
  );

/** Deletes an item on the server. The calendar has already removed it. */
export const deleteOnServer = <Answer>(item: ItemKey, request: Request<Answer>, follow?: Follow<Answer>) =>
  send(
    () => defer(request).pipe(keepShown(removeCalendarItem(item.id, item.type))),
    strings.dialogs.errorDelete,
    [restoreCalendarItem(item)],
    follow,
  );

/** Undoes a move: puts the item back on its previous day, and the dragged row back in its place. */
export const takeBackMove = ({ id, type, date, newDate }: MoveItem) => [
  calendarMove({ id, type, date: newDate, newDate: date }),
  calendarForceUpdate(),
];

type Move<Answer> = {
  /** The id of the item's owner. */
  userID: number;
  message?: string;
  /** The item to replace on the new day, and the request that deletes it. */
  replaced?: ItemKey & { remove: Request<unknown> };
  follow?: Follow<Answer>;
};

/**
 * Moves an item on the server. The calendar already shows it on its new day. Deletes the replaced item only after the move has
 * succeeded, so that no data is lost if the move fails.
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
        // Delete the replaced item only if it is still on this day. Another user may have moved it while the dialog was open.
        mergeMap((isInTheWay) => (isInTheWay ? replaced.remove() : EMPTY)),
        ignoreElements(),
        catchError(handleServerError(strings.dialogs.errorDelete)),
      )
    : EMPTY;
  return send(
    () =>
      defer(request).pipe(
        keepShown(calendarMove(item)),
        tap(() => item.showInfoBlock && InfoBlock.showMovedBlock()),
      ),
    message,
    takeBackMove(item),
    (answer) =>
      concat(
        clearDay$,
        defer(() => follow(answer)),
      ),
  );
};
