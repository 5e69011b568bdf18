import { concat, defer, filter, finalize, mergeMap, type Observable, of } from 'rxjs';
import { finalizeSyncAction, newSyncItem } from '@/core/queues/actions';
import { addMetaData, getId } from '@/core/queues/sync';
import type { SyncedAction } from '@/core/queues/types';
import { answerFailure } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/* What is being sent is kept over a restart: the app may be ended before the server has it. */

/** Kept actions that are being seen to. The sync queue sends them all whenever the connection comes back. */
const underWay = new Set<string>();

/** Keeps the action that finishes some work until that has ended: the app may be before. */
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

/** Finishes what was left when the app ended. What the server refuses by now is given up. */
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
