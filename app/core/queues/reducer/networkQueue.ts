import type { SlicePersistence } from '@/core/persistence/types';
import { requestDequeue, requestEnqueue, requestFailed, requestRequeue } from '@/core/queues/actions';
import type { NetworkQueueState, QueuedRequest } from '@/core/queues/types';
import { createReducer } from '@/core/store/reducer';

/**
 * The position for a new request: before the first one with a lower priority. The first request in the queue may be running, so
 * it keeps its place.
 */
const placeFor = ({ meta }: QueuedRequest, { queue, byId }: NetworkQueueState) => {
  const place = queue.findIndex((id, index) => index > 0 && byId[id].meta.priority < meta.priority);
  return place === -1 ? queue.length : place;
};

const remove = (state: NetworkQueueState, { meta: { id } }: QueuedRequest) => {
  state.queue = state.queue.filter((one) => one !== id);
  state.allIds = state.allIds.filter((one) => one !== id);
  delete state.byId[id];
};

const initial: NetworkQueueState = { queue: [], byId: {}, allIds: [], failedDownloads: [] };

export const networkQueueReducer = createReducer(initial, (builder) =>
  builder
    .addCase(requestEnqueue, (state, { payload: request }) => {
      const { id } = request.meta;
      state.queue.splice(placeFor(request, state), 0, id);
      state.allIds = [...state.allIds, id].sort((a, b) => a - b);
      state.byId[id] = request;
    })
    .addCase(requestDequeue, (state, { payload: request }) => remove(state, request))
    .addCase(requestRequeue, (state, { payload: request }) => {
      const { id } = request.meta;
      state.queue = [...state.queue.filter((one) => one !== id), id];
      state.byId[id] = request;
    })
    .addCase(requestFailed, (state, { payload: request }) => {
      remove(state, request);
      state.failedDownloads.push({ type: request.type, payload: request.payload });
    }),
);

/** Failed downloads aren't persisted: they are useless after a restart, and their list would grow forever. */
export const persist: SlicePersistence<NetworkQueueState> = { blacklist: ['failedDownloads'] };
