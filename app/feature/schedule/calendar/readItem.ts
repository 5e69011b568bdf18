import { mergeMap, type Observable } from 'rxjs';
import { ERRORS, type ErrorType, getErrorType } from '@/core/requests/errorType';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
import type { ItemKey, ItemNews } from '@/feature/schedule/calendar/types';

/** Reads an item that was opened. It is newer than the row that led to it, so the calendar and the home follow. */
export const readItem = <Entry extends ItemNews>(
  item: ItemKey,
  entry$: Observable<Entry>,
  store: (entry: Entry) => Action[],
  fail: (error: ErrorType) => Action[],
): Observable<Action> =>
  entry$.pipe(
    mergeMap((entry) => [...store(entry), calendarItemRead(item, entry)]),
    answerFailure((failure): Action[] => {
      const error = getErrorType(getErrorResponseData(failure));
      return [...fail(error), ...(error === ERRORS.ENTRY_DELETED ? [calendarItemRead(item, null)] : [])];
    }),
  );
