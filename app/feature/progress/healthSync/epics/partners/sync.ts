import { catchError, mergeMap, type Observable } from 'rxjs';
import { catchFailure, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import type { PartnerStatus } from '@/feature/progress/healthSync/types';

/**
 * Asks the server to load new data from a partner such as Fitbit. Then emits the actions that `next` creates from the response.
 */
export const collect = <Answer>(request: Observable<Answer>, next: (answer: Answer) => Action[]) =>
  request.pipe(mergeMap(next), catchError(handleServerError(strings.connectApps.syncFailed)));

/** Stores when the server has last loaded data from a partner such as Fitbit, and reloads the tiles that show this data. */
export const readStatus = (
  request: Observable<PartnerStatus>,
  store: (lastSyncedAt: string) => Action,
  tiles: Action[],
): Observable<Action> =>
  request.pipe(
    mergeMap(({ connected, lastSyncedAt }) => (lastSyncedAt ? [...(connected ? tiles : []), store(lastSyncedAt)] : [])),
    catchFailure(),
  );
