import { createReducer } from '@/core/store/reducer';
import {
  addIDToProcessStore,
  addItemToQueueStore,
  batchAddItemsToQueueStore,
  healthKitPermission,
  isPairedWatch,
  removeItemToQueueStore,
  resetHealthDataQueue,
  resetWorkoutsLastSyncDate,
  restoreHealthData,
  setLastSyncedHealthData,
  setWorkoutsLastSyncDate,
} from '@/feature/progress/healthSync/actions';
import { removeIDFromProcess, removeItemQueueByID } from '@/feature/progress/healthSync/queue';
import type { HealthDataState } from '@/feature/progress/healthSync/types';

const initialState: HealthDataState = {
  queue: [],
  processingIDs: [],
  healthKitPermission: false,
  isPairedWatch: false,
};

export const healthDataReducer = createReducer(initialState, (on) =>
  on
    .addCase(healthKitPermission, (state, { payload }) => {
      state.healthKitPermission = payload.permission;
    })
    .addCase(addItemToQueueStore, ({ queue }, { payload }) => {
      queue.push(payload.item);
    })
    .addCase(batchAddItemsToQueueStore, ({ queue }, { payload }) => {
      queue.push(...payload.items);
    })
    .addCase(removeItemToQueueStore, ({ queue, processingIDs, ...state }, { payload: { id } }) => ({
      ...state,
      queue: removeItemQueueByID(queue, id),
      processingIDs: removeIDFromProcess(processingIDs, id),
    }))
    .addCase(addIDToProcessStore, ({ processingIDs }, { payload }) => {
      processingIDs.push(payload.id);
    })
    .addCase(resetHealthDataQueue, (state) => ({ ...state, queue: [], processingIDs: [] }))
    .addCase(isPairedWatch, (state, { payload }) => {
      state.isPairedWatch = payload.isPaired;
    })
    // What was under way when the app went down isn't any more.
    .addCase(restoreHealthData, (state, { payload }) => ({
      ...state,
      ...payload.restoreData,
      processingIDs: [],
    }))
    .addCase(setLastSyncedHealthData, (state, { payload }) => {
      state.lastSyncedAt = payload.lastSyncedAt;
    })
    .addCase(setWorkoutsLastSyncDate, (state, { payload }) => {
      state.workoutsLastSyncedAt = payload.lastSyncedAt;
    })
    .addCase(resetWorkoutsLastSyncDate, ({ workoutsLastSyncedAt: _, ...state }) => state),
);
