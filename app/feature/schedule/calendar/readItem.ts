import { mergeMap, type Observable } from 'rxjs';
import { ERRORS, type ErrorType, getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
import type { ItemKey, ItemNews } from '@/feature/schedule/calendar/types';

type Reading<Entry> = {
  /** What is there of the item. Without an answer it stays. */
  held: Entry | undefined;
  store: (entry: Entry) => Action[];
  fail: (error: ErrorType) => Action[];
  progress?: (isLoading: boolean) => Action;
};

/** Reads an item that was opened. It is newer than the row that led to it, so the calendar and the home follow. */
export const readItem = <Entry extends ItemNews>(
  item: ItemKey,
  entry$: Observable<Entry>,
  { held, store, fail, progress }: Reading<Entry>,
): Observable<Action> =>
  entry$.pipe(
    mergeMap((entry) => [...store(entry), calendarItemRead(item, entry)]),
    inPlaceOf(held, {
      progress,
      fail: (failure) => {
        const error = getErrorType(getErrorResponseData(failure));
        return [...fail(error), ...(error === ERRORS.ENTRY_DELETED ? [calendarItemRead(item, null)] : [])];
      },
    }),
  );
