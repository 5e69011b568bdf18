import {
  catchError,
  concat,
  concatMap,
  defer,
  EMPTY,
  from,
  map,
  mergeMap,
  type Observable,
  of,
  skip,
  throwError,
} from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { whileThere } from '@/common/navigation/rememberScreen';
import { showInfo } from '@/core/requests/actions';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { ToldElsewhere } from '@/core/server/failures';
import type { Look } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { refreshCalendar, toggleIndicatorAction } from '@/feature/schedule/calendar/actions';
import type { CalendarItem } from '@/feature/schedule/calendar/types';

type Addition = {
  /** A repeated item's days come in any order. */
  dates: string[];
  userID: number;
  /** A day that has such an item already gets no second one. */
  isSame: (item: CalendarItem) => boolean;
  /** Plans the item on the server, and gives its id. `look` finds it on its day. */
  add: (date: string, look: Look<number>) => Observable<number>;
  /** The kind is that of an item which was there before. */
  open: (id: string, date: string, type?: string) => Action;
  /** What the user reads without a connection. */
  offline?: string;
};

/**
 * Adds an item to each of the days, one after another. On a single day that has come the user wants to fill it in, so it
 * is opened; otherwise a short confirmation tells that all of them are there.
 */
export const addToDays = (
  { dates: given, userID, isSame, add, open, offline }: Addition,
  getState: () => RootState,
  services: Pick<Services, 'calendarService' | 'InfoBlock' | 'NavigationService' | 'User'>,
): Observable<Action> => {
  const { calendarService, InfoBlock, User } = services;
  const dates = [...given].sort();
  const [first] = dates;
  const last = dates.at(-1);
  if (!first || !last) return EMPTY;

  const plan = (date: string) =>
    add(date, {
      find$: () => calendarService.getDay$(userID, date).pipe(map((day) => day?.items.find(isSame)?.id)),
    });
  const inView = User.id(getState());
  const addOne = (items: CalendarItem[], whileWaiting: ReturnType<typeof whileThere>): Observable<Action> => {
    /** A trainer may have gone on to the next client, for whom the results would be taken then. */
    const show = (id: number | string, type?: string) =>
      whileWaiting(User.id(getState()) === inView ? of(open(String(id), first, type)) : EMPTY);
    const existing = items.find(isSame);
    if (existing) return show(existing.id, existing.type);
    return plan(first).pipe(mergeMap((id) => concat(show(id), of(refreshCalendar()))));
  };
  const addAll = (taken: Set<string>) => {
    const free = dates.filter((date) => !taken.has(date));
    if (!free.length) return of(showInfo('', strings.calendar.alreadyThere(dates.length)));
    return from(free).pipe(
      // A day that somebody is planning already, such as by an earlier press, keeps none of the others from theirs.
      concatMap((date) =>
        plan(date).pipe(
          catchError((failure) => (failure instanceof ToldElsewhere ? of(undefined) : throwError(() => failure))),
        ),
      ),
      // At a sign-out the rest ends without a value.
      skip(free.length - 1),
      map(() => {
        InfoBlock.showAddedBlock();
        return refreshCalendar();
      }),
    );
  };

  const run = () => {
    const whileWaiting = whileThere(services);
    return calendarService.getCalendarData$(userID, first, last).pipe(
      mergeMap(({ calendar }): Observable<Action> => {
        if (first === last && first <= getCurrentDate()) {
          return addOne(calendar.find(({ date }) => date === first)?.items ?? [], whileWaiting);
        }
        return addAll(new Set(calendar.filter(({ items }) => items.some(isSame)).map(({ date }) => date)));
      }),
      // Some of the days may have got theirs before the failure.
      catchError(handleServerError(strings.dialogs.errorAdd, [refreshCalendar()])),
    );
  };

  return of(undefined).pipe(
    checkConnectionBefore(
      () => concat(of(toggleIndicatorAction(true)), defer(run), of(toggleIndicatorAction(false))),
      offline,
    ),
  );
};
