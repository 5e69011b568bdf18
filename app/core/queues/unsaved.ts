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
 * The ids of the stored actions whose work is already in progress. The sync queue dispatches all stored actions again
 * when the connection returns, but this work must not start a second time.
 */
const underWay = new Set<string>();

/**
 * Stores the action `left` while `work$` is running. If the app is killed meanwhile, the next start dispatches the
 * action, so that its epic can finish the work.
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
 * For the epic of an action that `createUnsaved` has stored: finishes the work that was interrupted when the app was
 * killed. If the server rejects the work, discards the action.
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
