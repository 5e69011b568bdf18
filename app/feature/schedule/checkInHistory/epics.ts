import { concat, mergeMap, of, switchMap } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { Status } from '@/core/requests/fetchStatus';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import {
  fetchXolCheckInHistory,
  setXolCheckInHistory,
  toggleLoadingXOLCheckInHistory,
} from '@/feature/schedule/checkInHistory/actions';
import { getHistory } from '@/feature/schedule/checkInHistory/selectors';

/** Loads the check-ins of the selected days. A new selection cancels a pending load. */
export const checkInHistoryEpics: Epic = (actions, { getState }, { checkInHistoryService }) =>
  actions.pipe(
    ofType(fetchXolCheckInHistory),
    switchMap((asked) => {
      const { startDateTimeUtc, endDateTimeUtc } = asked.payload;
      const isKnown = getHistory(getState(), startDateTimeUtc, endDateTimeUtc).length > 0;
      return concat(
        of(toggleLoadingXOLCheckInHistory(isKnown && isInPlace(asked) ? Status.Success : Status.Loading)),
        checkInHistoryService.fetchCheckInHistory$(startDateTimeUtc, endDateTimeUtc).pipe(
          mergeMap((data): Action[] => [
            setXolCheckInHistory(data, startDateTimeUtc),
            toggleLoadingXOLCheckInHistory(Status.Success),
          ]),
          inPlaceOf(asked, isKnown, {
            fail: (failure) => [
              // Clear the list if the member may not see their check-ins any more.
              ...(isFinalRefusal(failure) ? [setXolCheckInHistory({ checkins: [] }, '')] : []),
              toggleLoadingXOLCheckInHistory(Status.Error),
            ],
          }),
          untilUserSwitched(actions),
        ),
      );
    }),
  );
