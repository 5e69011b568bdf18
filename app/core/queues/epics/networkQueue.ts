import isEqual from 'fast-deep-equal';
import {
  asapScheduler,
  debounceTime,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  mergeMap,
  of,
  scheduled,
} from 'rxjs';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { connectivityChange } from '@/core/connectivity/actions';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import {
  networkRequest,
  networkRequestComplete,
  networkRequestFailed,
  networkRequestStart,
  queueProgress,
  requestDequeue,
  requestEnqueue,
  requestFailed,
  requestRequeue,
} from '@/core/queues/actions';
import type { QueuedRequest } from '@/core/queues/types';
import { isConnected } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';

/** Dispatched at once, so that the next request of the same burst finds the id taken. */
const enqueueEpic: Epic = (actions, { getState, dispatch }) =>
  actions.pipe(
    ofType(networkRequest),
    map(({ payload }) => {
      const largest = getState().networkQueue.allIds.at(-1) ?? -1;
      dispatch(requestEnqueue({ ...payload, meta: { ...payload.meta, id: largest + 1 } }));
      return networkRequestStart();
    }),
  );

/** The mark too is set at once: before a second start looks at it, and before the request can end. */
const startEpic: Epic = (actions, { getState, dispatch }) =>
  actions.pipe(
    ofType(networkRequestStart),
    mergeMap(() => {
      const state = getState();
      const { queue, byId } = state.networkQueue;
      if (!queue.length || state.runtimeState.queueInProgress || !getConnectivityInfo(state)) return EMPTY;
      dispatch(queueProgress(true));
      return of(byId[queue[0]]);
    }),
  );

/** A request that lost its connection runs again; its first outcome counts, and a later one may name another's id. */
const isQueued = (state: RootState, request: QueuedRequest) =>
  isEqual(state.networkQueue.byId[request.meta.id], request);

const completeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(networkRequestComplete),
    filter(({ payload }) => isQueued(getState(), payload)),
    mergeMap(({ payload }) => of(queueProgress(false), requestDequeue(payload), networkRequestStart())),
  );

/**
 * A failure costs an attempt only while there is a connection. The system is asked, since a request often fails before the
 * loss is reported, and the second attempt would follow at once.
 */
const failedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(networkRequestFailed),
    mergeMap(({ payload }) =>
      isConnected().pipe(
        filter(() => isQueued(getState(), payload)),
        mergeMap((connected) => {
          if (!connected || !getConnectivityInfo(getState())) return of(queueProgress(false), requestRequeue(payload));
          const { meta } = payload;
          const tried = { ...payload, meta: { ...meta, attempts: meta.attempts + 1 } };
          const isGivenUp = meta.maxAttempts > 0 && tried.meta.attempts >= meta.maxAttempts;
          return of(queueProgress(false), (isGivenUp ? requestFailed : requestRequeue)(tried), networkRequestStart());
        }),
      ),
    ),
  );

/** A request that was cut off may never report how it ended. */
const connectionLostEpic: Epic = (actions) =>
  actions.pipe(
    ofType(connectivityChange),
    map(({ payload }) => payload),
    distinctUntilChanged(),
    debounceTime(500),
    filter((connected) => !connected),
    map(() => queueProgress(false)),
  );

const connectedEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(connectivityChange, appRehydrateFinished),
    debounceTime(5000),
    filter(() => getConnectivityInfo(getState())),
    map(() => networkRequestStart()),
  );

/**
 * When the epics are started anew, what was running has lost its handler. That costs an attempt, since it may be what
 * broke them. At the app's start the queue is still empty.
 */
const resumeEpic: Epic = (_actions, { getState }) =>
  defer(() => {
    const { networkQueue, runtimeState } = getState();
    const [first] = networkQueue.queue;
    if (first === undefined) return EMPTY;
    const next = runtimeState.queueInProgress ? networkRequestFailed(networkQueue.byId[first]) : networkRequestStart();
    return scheduled([next], asapScheduler);
  });

export const networkQueueEpic = combineEpics(
  enqueueEpic,
  startEpic,
  completeEpic,
  failedEpic,
  connectionLostEpic,
  connectedEpic,
  resumeEpic,
);
