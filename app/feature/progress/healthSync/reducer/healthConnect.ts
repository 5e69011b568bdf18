/*
 * Remembers by id which Health Connect records were read and whether they were sent, together with
 * the token for changes. Records come in unsorted batches, are marked one by one, and leave singly
 * or through the cleanup by age.
 */
import { dayjs } from '@/common/dates/dayjs';
import { createReducer } from '@/core/store/reducer';
import {
  cleanupOldSyncedRecords,
  deleteSyncedRecord,
  setChangesToken,
  setRecordSent,
  setSyncedRecords,
} from '@/feature/progress/healthSync/actions';
import type { HealthConnectState } from '@/feature/progress/healthSync/types';

const initialState: HealthConnectState = { syncedRecords: {}, lastCleanupDate: '', changesToken: '' };

/** How long read records are remembered, in days. No sync goes back that far, so no record is sent twice. */
const REMEMBERED = 30;

export const healthConnectReducer = createReducer(initialState, (on) =>
  on
    .addCase(setSyncedRecords, ({ syncedRecords }, { payload }) => {
      Object.assign(syncedRecords, payload);
    })
    .addCase(setRecordSent, ({ syncedRecords }, { payload: id }) => {
      // The record may have been deleted or cleaned up in the meantime. Without the check, setting
      // `sent` would throw.
      if (syncedRecords[id]) syncedRecords[id].sent = true;
    })
    .addCase(deleteSyncedRecord, ({ syncedRecords }, { payload: { id } }) => {
      delete syncedRecords[id];
    })
    .addCase(setChangesToken, (state, { payload }) => {
      state.changesToken = payload;
    })
    .addCase(cleanupOldSyncedRecords, (state, { payload: { now } }) => {
      for (const [id, { date }] of Object.entries(state.syncedRecords)) {
        // `diff` drops the part of a day: 30 days and 23 hours count as 30, so the record stays
        // until 31 full days have passed.
        if (dayjs(now).diff(date, 'day') > REMEMBERED) delete state.syncedRecords[id];
      }
      state.lastCleanupDate = now;
    }),
);
