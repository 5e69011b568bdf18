import { catchError, defer, from, map, mergeMap, type Observable, tap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { handleServerError, isConnected } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { calendarForceUpdate, calendarMove, refreshCalendar } from '@/feature/calendar/actions';
import type { MoveItem } from '@/feature/calendar/types';

/** A feature's own request for one of its items in the calendar. It is sent only while there is a connection. */
const send = (request: () => Promise<unknown> | Observable<unknown>, message: string, takeBack: Action[] = []) =>
  isConnected().pipe(
    mergeMap((connected) =>
      connected
        ? defer(request).pipe(
            map((): Action => refreshCalendar()),
            // An answer may have got lost on the way, so the server has the last word.
            catchError(handleServerError(message, [...takeBack, refreshCalendar()])),
          )
        : from([...takeBack, showInfo('', strings.dialogs.errorNoConnection)]),
    ),
  );

/** Completes or deletes an item. */
export const changeOnServer = (request: () => Promise<unknown> | Observable<unknown>, message: string) =>
  send(request, message);

/** What gives an item back to its day, and the row that the user has dragged back to its place. */
export const takeBackMove = ({ id, type, date, newDate }: MoveItem) => [
  calendarMove({ id, type, date: newDate, newDate: date }),
  calendarForceUpdate(),
];

/** Moves an item that the calendar shows on its new day already. */
export const moveOnServer = (
  item: MoveItem,
  request: () => Promise<unknown> | Observable<unknown>,
  { InfoBlock }: Pick<Services, 'InfoBlock'>,
  message: string = strings.dialogs.errorMove,
) =>
  send(
    () => defer(request).pipe(tap(() => item.showInfoBlock && InfoBlock.showMovedBlock())),
    message,
    takeBackMove(item),
  );
