import { concat, defer, filter, finalize, mergeMap, type Observable, of } from 'rxjs';
import { finalizeSyncAction, newSyncItem } from '@/core/queues/actions';
import { addMetaData, getId } from '@/core/queues/sync';
import type { SyncedAction } from '@/core/queues/types';
import { answerFailure } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/* Keeps data in storage while it is being sent, since the app may be killed before the server has received it. */

/**
 * The ids of the stored actions whose work is in progress. When the connection returns, the sync queue dispatches all
 * stored actions again, but the work of these must not start a second time.
 */
const underWay = new Set<string>();

/**
 * Stores an action that can finish the work, until `work$` has completed. If the app is killed before that, the next
 * start dispatches this action.
 */
export const createUnsaved =
  ({ getState }: StoreHandle, { User }: Pick<Services, 'User'>) =>
  (left: Action) =>
  (work$: Observable<Action>): Observable<Action> =>
    defer(() => {
      const kept = addMetaData(left);
      underWay.add(getId(kept));
      return concat(
        of(newSyncItem(User.id(getState()), kept)),
        work$,
        defer(() => {
          underWay.delete(getId(kept));
          return of(finalizeSyncAction(kept));
        }),
      );
    });

/**
 * Finishes the work of a stored action that was interrupted when the app was killed. If the server rejects the work,
 * discards the action.
 */
export const finishLeftOvers =
  <Left extends Action>(finish$: (left: Left) => Observable<Action>) =>
  (actions: Observable<Left>): Observable<Action> =>
    actions.pipe(
      filter((action) => !underWay.has(getId(action as Left & SyncedAction))),
      mergeMap((action) => {
        const id = getId(action as Left & SyncedAction);
        underWay.add(id);
        return concat(finish$(action), of(finalizeSyncAction(action))).pipe(
          answerFailure((failure) => (isRefusal(failure) ? [finalizeSyncAction(action)] : [])),
          finalize(() => underWay.delete(id)),
        );
      }),
    );
