import { mergeMap, switchMap } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { Status } from '@/core/requests/fetchStatus';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import {
  fetchXolCheckInHistory,
  setXolCheckInHistory,
  toggleLoadingXOLCheckInHistory,
} from '@/feature/schedule/checkInHistory/actions';
import { getStatus } from '@/feature/schedule/checkInHistory/selectors';

/** Only the days that were chosen last count. The check-ins of those before stay until the new ones are there. */
export const checkInHistoryEpics: Epic = (actions, { getState }, { checkInHistoryService }) =>
  actions.pipe(
    ofType(fetchXolCheckInHistory),
    switchMap(({ payload: { startDateTimeUtc, endDateTimeUtc } }) =>
      checkInHistoryService.fetchCheckInHistory$(startDateTimeUtc, endDateTimeUtc).pipe(
        mergeMap((data): Action[] => [setXolCheckInHistory(data), toggleLoadingXOLCheckInHistory(Status.Success)]),
        catchFailure(toggleLoadingXOLCheckInHistory(Status.Error)),
        startWithEndWith<Action>(
          getStatus(getState()) === Status.Error ? toggleLoadingXOLCheckInHistory(Status.Loading) : undefined,
        ),
        whileInView(actions),
      ),
    ),
  );
