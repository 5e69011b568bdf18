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

/** Dispatches `requestEnqueue` synchronously. Otherwise the next request could get the same id. */
const enqueueEpic: Epic = (actions, { getState, dispatch }) =>
  actions.pipe(
    ofType(networkRequest),
    map(({ payload }) => {
      const largest = getState().networkQueue.allIds.at(-1) ?? -1;
      dispatch(requestEnqueue({ ...payload, meta: { ...payload.meta, id: largest + 1 } }));
      return networkRequestStart();
    }),
  );

/**
 * Sends the first request of the queue. Dispatches `queueProgress` synchronously before that: otherwise a second start
 * could send the same request again, or the request could end before it is marked as running.
 */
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

/**
 * True if the queue still contains exactly this request. After a lost connection a request may run twice. Only its first result
 * counts, since the id may belong to another request by then.
 */
const isQueued = (state: RootState, request: QueuedRequest) =>
  isEqual(state.networkQueue.byId[request.meta.id], request);

const completeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(networkRequestComplete),
    filter(({ payload }) => isQueued(getState(), payload)),
    mergeMap(({ payload }) => of(queueProgress(false), requestDequeue(payload), networkRequestStart())),
  );

/**
 * Counts a failed request as an attempt only if the device is connected. Asks the system for that, because the app may
 * not know yet that the connection is lost, and would send the request again at once.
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

/** A request may never end after the connection is lost. So stop waiting for it, and allow the queue to send the next one. */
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
 * Continues the queue when the epics restart after an error. A request that was running counts as failed: the epic that
 * handled it has stopped, and the request may have caused the error. At the start of the app this does nothing, because
 * the queue is still empty.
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
