import {
  catchError,
  defer,
  EMPTY,
  exhaustMap,
  expand,
  filter,
  ignoreElements,
  map,
  merge,
  type Observable,
  of,
  startWith,
  take,
  tap,
  timer,
} from 'rxjs';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { saveConnectivityState } from '@/core/connectivity/actions';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { traceFailure } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import {
  addIDToProcessStore,
  addItemToHealthQueue,
  addItemToQueueStore,
  batchAddItemsQueue,
  batchAddItemsToQueueStore,
  deleteSyncedRecord,
  healthDataItemAdded,
  removeItemToQueueStore,
  restoreHealthData,
} from '@/feature/progress/healthSync/actions';
import {
  cleanupDuplicates,
  generateUUID,
  nameOf,
  withoutDelivered,
  withoutRepeats,
} from '@/feature/progress/healthSync/queue';
import { getQueueState } from '@/feature/progress/healthSync/selectors';
import type { HealthQueueData, HealthQueueItem, NewHealthItem } from '@/feature/progress/healthSync/types';
import { updateBodyStatsTiles, updateHealthDataTiles } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

const accept = (state: RootState, items: readonly NewHealthItem[]): HealthQueueItem[] => {
  const { delivered, queue } = state.healthData;
  const newItems = withoutDelivered(delivered, queue, cleanupDuplicates(queue, items));
  return withoutRepeats(queue, newItems).map((item) => ({ ...item, id: generateUUID() }));
};

const addItemsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(batchAddItemsQueue),
    map(({ payload }) => accept(getState(), payload)),
    filter(({ length }) => length > 0),
    map(batchAddItemsToQueueStore),
  );

const addItemEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addItemToHealthQueue),
    map(({ payload }) => accept(getState(), [payload])),
    filter(({ length }) => length > 0),
    map(([item]) => addItemToQueueStore(item)),
  );

const deliver = ({ type, params }: HealthQueueData, services: Services): Observable<unknown> => {
  switch (type) {
    case 'GENERAL':
      return services.healthDataService.add$(params);
    case 'SLEEP':
      return services.healthDataService.addSleep$(params);
    case 'BODY_STATS':
      return services.healthDataService.addBodyStatus$(params);
    case 'ACTIVITY':
      return services.cardioService.sync$(params);
  }
};

/** How long the queue waits after a failure, in milliseconds. */
const PAUSE = 30_000;

/** How often an item may fail while the server accepts others. After that it is removed from the queue. */
const PATIENCE = 3;

/** For each type of data in the queue: the action that reloads the screens on which such data is shown. */
const refreshers = {
  GENERAL: updateHealthDataTiles,
  SLEEP: updateHealthDataTiles,
  BODY_STATS: updateBodyStatsTiles,
  ACTIVITY: refreshCalendar,
};

/**
 * Sends the queued items one after another, the oldest first, so that an older total of a day never replaces a newer one. If an
 * item fails, other items go first, but none that sets the same data (see `nameOf`).
 */
const sendEpic: Epic = (actions, store, services) => {
  const online = actions.pipe(
    ofType(saveConnectivityState),
    filter(({ payload }) => payload.connectivityInfo),
  );
  const { dispatch, getState } = store;

  let taken = 0;
  /** For each failed item: how often it has failed, and how many items the server had accepted by the last failure. */
  const failures = new Map<string, { times: number; taken: number }>();
  /**
   * Returns whether to give up an item. A failure counts only if the server has accepted other items since the previous one.
   * Otherwise the server itself may have a problem.
   */
  const isHopeless = (id: string) => {
    const last = failures.get(id) ?? { times: 0, taken: -1 };
    const times = last.times + (taken > last.taken ? 1 : 0);
    failures.set(id, { times, taken });
    return times > PATIENCE;
  };

  const sendAll = () => {
    const arrived = new Set<keyof typeof refreshers>();
    const showArrived = () => {
      for (const refresh of new Set([...arrived].map((type) => refreshers[type]))) dispatch(refresh());
      arrived.clear();
    };
    const setAside = new Set<string>();
    const findNext = (state: RootState) => {
      const own = services.User.id(state, true);
      const waiting = getQueueState(state).filter(({ data }) => data.params.userID === own);
      const next = waiting.find(({ data }) => !setAside.has(nameOf(data)));
      if (!next) setAside.clear();
      return next ?? waiting[0];
    };
    const sendFirst = (): Observable<unknown> => {
      const state = getState();
      const item = findNext(state);
      if (!item) {
        showArrived();
        return EMPTY;
      }
      if (!getConnectivityInfo(state)) return online.pipe(take(1));
      dispatch(addIDToProcessStore(item.id));
      return deliver(item.data, services).pipe(
        tap(() => {
          taken += 1;
          arrived.add(item.data.type);
          dispatch(removeItemToQueueStore(item.id));
          dispatch(healthDataItemAdded(item));
        }),
        catchError((failure) => {
          traceFailure(failure);
          // Remove an item that the server will never accept. Otherwise it would block all other items.
          const isUndecided = !isFinalRefusal(failure);
          if (isUndecided && !isHopeless(item.id)) {
            setAside.add(nameOf(item.data));
            showArrived();
            return merge(timer(PAUSE), online).pipe(take(1));
          }
          dispatch(removeItemToQueueStore(item.id));
          // The item has failed too often, but the server may accept its record later. So forget that the record was read, and
          // a later sync adds it to the queue again.
          if (isUndecided && item.externalID) dispatch(deleteSyncedRecord({ id: item.externalID }));
          return of(undefined);
        }),
      );
    };
    return of(undefined).pipe(expand(sendFirst), ignoreElements());
  };

  return defer(() =>
    actions.pipe(
      ofType(addItemToQueueStore, batchAddItemsToQueueStore, restoreHealthData, fullRefreshApp, resumeApp),
      // Start at once, because the queue may still contain items from the last time that the app ran.
      startWith(undefined),
      exhaustMap(sendAll),
    ),
  );
};

/** Adds items to the queue of health data, and sends them to the server. */
export const healthQueueEpics = combineEpics(addItemsEpic, addItemEpic, sendEpic);
