import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { createReducer } from '@/core/store/reducer';
import {
  addIDToProcessStore,
  addItemToQueueStore,
  batchAddItemsToQueueStore,
  healthDataItemAdded,
  healthKitPermission,
  isPairedWatch,
  removeItemToQueueStore,
  resetHealthDataQueue,
  resetWorkoutsLastSyncDate,
  restoreHealthData,
  setLastSyncedHealthData,
  setWorkoutsLastSyncDate,
} from '@/feature/progress/healthSync/actions';
import { readingsOf, removeIDFromProcess, removeItemQueueByID } from '@/feature/progress/healthSync/queue';
import type { HealthDataState } from '@/feature/progress/healthSync/types';

const initialState: HealthDataState = {
  queue: [],
  processingIDs: [],
  delivered: {},
  healthKitPermission: false,
  isPairedWatch: false,
};

/** How long sent readings are remembered, in days. No sync goes back that far, so no reading is sent twice. */
const REMEMBERED = 30;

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
    .addCase(healthDataItemAdded, (state, { payload }) => {
      const readings = readingsOf(payload);
      if (!readings.length) return;
      // Forget readings that are more than a month older than the new ones. Don't compare them with the current time, because
      // the phone's clock may be wrong.
      const oldest = convertToUtc(dayjs.utc(readings[0][1]).subtract(REMEMBERED, 'day'));
      const added = Object.fromEntries(readings);
      const kept = Object.entries(state.delivered).filter(([text, time]) => time > oldest && !(text in added));
      state.delivered = { ...Object.fromEntries(kept), ...added };
    })
    .addCase(resetHealthDataQueue, (state) => ({ ...state, queue: [], processingIDs: [] }))
    .addCase(isPairedWatch, (state, { payload }) => {
      state.isPairedWatch = payload.isPaired;
    })
    // After a restart of the app no request is running any more. So clear `processingIDs`.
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
