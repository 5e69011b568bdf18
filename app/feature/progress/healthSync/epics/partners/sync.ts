import { catchError, mergeMap, type Observable } from 'rxjs';
import { catchFailure, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import type { PartnerStatus } from '@/feature/progress/healthSync/types';

/** Has the server collect what the partner has recorded, and goes on with what its answer calls for. */
export const collect = <Answer>(request: Observable<Answer>, next: (answer: Answer) => Action[]) =>
  request.pipe(mergeMap(next), catchError(handleServerError(strings.connectApps.syncFailed)));

/** Keeps when the partner was last synced, and loads the tiles that show what came from there. */
export const readStatus = (
  request: Observable<PartnerStatus>,
  store: (lastSyncedAt: string) => Action,
  tiles: Action[],
): Observable<Action> =>
  request.pipe(
    mergeMap(({ connected, lastSyncedAt }) => (lastSyncedAt ? [...(connected ? tiles : []), store(lastSyncedAt)] : [])),
    catchFailure(),
  );
