import { concat, filter, finalize, mergeMap, type Observable, of } from 'rxjs';
import { finalizeSyncAction, newSyncItem } from '@/core/queues/actions';
import { addMetaData, getId } from '@/core/queues/sync';
import type { SyncedAction } from '@/core/queues/types';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';

/* What is being sent is kept over a restart: the app may be ended before the server has it. */

/** Kept actions that are being seen to. The sync queue sends them all whenever the connection comes back. */
const underWay = new Set<string>();

/** Gives what keeps, by key, the action that finishes the job should the app be ended. Without one the job is done. */
export const createUnsaved = ({ getState }: StoreHandle, { User }: Pick<Services, 'User'>) => {
  const kept = new Map<number | string, SyncedAction>();
  return (key: number | string, action?: Action): Action[] => {
    const before = kept.get(key);
    kept.delete(key);
    if (before) underWay.delete(getId(before));
    const forget = before ? [finalizeSyncAction(before)] : [];
    if (!action) return forget;
    const now = addMetaData(action);
    kept.set(key, now);
    underWay.add(getId(now));
    return [newSyncItem(User.id(getState()), now), ...forget];
  };
};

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
          answerFailure((failure) => (getErrorResponseData(failure) ? [finalizeSyncAction(action)] : [])),
          finalize(() => underWay.delete(id)),
        );
      }),
    );
