import { mergeMap, type Observable } from 'rxjs';
import { ERRORS, type ErrorType, getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { calendarItemRead } from '@/feature/schedule/calendar/actions';
import type { ItemKey, LatestItem } from '@/feature/schedule/calendar/types';

type Reading<Entry> = {
  /**
   * The stored item. If the load was dispatched with `inPlace`, this item stays on screen when there is no response.
   */
  held: Entry | undefined;
  store: (entry: Entry) => Action[];
  fail: (error: ErrorType) => Action[];
  progress?: (isLoading: boolean) => Action;
};

/**
 * Loads an item. `asked` is the action that requested it. Also updates the item's row in the calendar and on the home screen,
 * because the response is newer.
 */
export const readItem = <Entry extends LatestItem>(
  asked: Action,
  item: ItemKey,
  entry$: Observable<Entry>,
  { held, store, fail, progress }: Reading<Entry>,
): Observable<Action> =>
  entry$.pipe(
    mergeMap((entry) => [...store(entry), calendarItemRead(item, entry)]),
    inPlaceOf(asked, held, {
      progress,
      fail: (failure) => {
        const error = getErrorType(getErrorResponseData(failure));
        return [...fail(error), ...(error === ERRORS.ENTRY_DELETED ? [calendarItemRead(item, null)] : [])];
      },
    }),
  );
