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
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { showInfo } from '@/core/requests/actions';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { Superseded } from '@/core/server/failures';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { refreshCalendar, toggleIndicatorAction } from '@/feature/schedule/calendar/actions';
import type { CalendarItem } from '@/feature/schedule/calendar/types';

type Addition = {
  /** The days to which the item is added, in any order. */
  dates: string[];
  userID: number;
  /** Tells whether an item on a day is the same as the new one. If so, nothing is added to this day. */
  isSame: (item: CalendarItem) => boolean;
  /** Adds the item on the server and returns its id. If there is no response, `look` checks whether the item was added. */
  add: (date: string, look: Lookup<number>) => Observable<number>;
  /** Opens the item. `type` is set only if the item was already on this day. */
  open: (id: string, date: string, type?: string) => Action;
  /** The message to show without a connection. */
  offline?: string;
};

/**
 * Adds an item to each day, one request after the other. If there is only one day, and it isn't in the future, opens the item
 * so that the user can enter results. Otherwise shows a short confirmation.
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
  const addOne = (items: CalendarItem[], whileWaiting: ReturnType<typeof untilScreenLeft>): Observable<Action> => {
    /**
     * Opens the item only if the selected client is still the same. Otherwise the results would be saved for the next client.
     */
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
      // If another request, for example after an earlier press, is already adding the item to a day, continue with the other
      // days.
      concatMap((date) =>
        plan(date).pipe(
          catchError((failure) => (failure instanceof Superseded ? of(undefined) : throwError(() => failure))),
        ),
      ),
      // Show the confirmation only after the item was added to the last day. If the user signs out before, it isn't
      // shown.
      skip(free.length - 1),
      map(() => {
        InfoBlock.showAddedBlock();
        return refreshCalendar();
      }),
    );
  };

  const run = () => {
    const whileWaiting = untilScreenLeft(services);
    return calendarService.getCalendarData$(userID, first, last).pipe(
      mergeMap(({ calendar }): Observable<Action> => {
        if (first === last && first <= getCurrentDate()) {
          return addOne(calendar.find(({ date }) => date === first)?.items ?? [], whileWaiting);
        }
        return addAll(new Set(calendar.filter(({ items }) => items.some(isSame)).map(({ date }) => date)));
      }),
      // Reload the calendar, because the item may have been added to some of the days before the error.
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
