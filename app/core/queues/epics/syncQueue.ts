/*
 * Stores actions until they are settled, and dispatches them again when the app is connected. The
 * epics share only the `syncQueue` state: one adds items with a new id, one emits the selected
 * user's items, and one removes items by id.
 */
import { debounceTime, filter, map, mergeMap } from 'rxjs';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { connectivityChange } from '@/core/connectivity/actions';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { discardSyncAction, finalizeSyncAction, newSyncItem, removedSyncItem, sync } from '@/core/queues/actions';
import { addMetaData, getId, getQueueForUser, hasMetaData } from '@/core/queues/sync';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

/**
 * Skips actions that have an id, so a replayed action that passes through `sync` again isn't
 * stored twice.
 */
const keepEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(sync),
    filter(({ payload }) => !hasMetaData(payload)),
    map(({ payload }) => newSyncItem(User.id(getState()), addMetaData(payload))),
  );

/**
 * Each event restarts the two seconds, and connection and user are read only afterwards. Replayed
 * items stay in the queue until they are settled.
 */
const replayEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(connectivityChange, appRehydrateFinished),
    debounceTime(2000),
    filter(() => getConnectivityInfo(getState())),
    mergeMap(() => getQueueForUser(User.id(getState()), getState())),
  );

/**
 * Removes a finished or discarded action from the queue of its user. Looks in all queues, because another user may be selected by
 * then.
 */
const settleEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(finalizeSyncAction, discardSyncAction),
    map(({ payload }) => payload),
    filter(hasMetaData),
    mergeMap((settled) =>
      Object.entries(getState().syncQueue.byUser)
        .filter(([, { queue }]) => queue.some((action) => getId(action) === getId(settled)))
        .map(([userID]) => removedSyncItem(Number(userID), getId(settled))),
    ),
  );

export const syncQueueEpic = combineEpics(keepEpic, replayEpic, settleEpic);
