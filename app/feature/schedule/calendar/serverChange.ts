import { catchError, defer, from, mergeMap, type Observable, tap } from 'rxjs';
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
import type { ItemKey, MoveItem } from '@/feature/schedule/calendar/types';

/** What else follows from the server's answer. */
type Follow<Answer> = (answer: Answer) => Action[];
type Request<Answer> = () => Promise<Answer> | Observable<Answer>;

/** A feature's own request for one of its items in the calendar. It is sent only while there is a connection. */
const send = <Answer>(
  request: Request<Answer>,
  message: string,
  takeBack: Action[] = [],
  follow: Follow<Answer> = () => [],
) =>
  isConnected().pipe(
    mergeMap((connected) =>
      connected
        ? defer(request).pipe(
            mergeMap((answer) => [...follow(answer), refreshCalendar()]),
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

/** Moves an item that the calendar shows on its new day already. */
export const moveOnServer = <Answer>(
  item: MoveItem,
  request: Request<Answer>,
  { InfoBlock }: Pick<Services, 'InfoBlock'>,
  message: string = strings.dialogs.errorMove,
  follow?: Follow<Answer>,
) =>
  send(
    () => defer(request).pipe(tap(() => item.showInfoBlock && InfoBlock.showMovedBlock())),
    message,
    takeBackMove(item),
    follow,
  );
