/*
 * Keeps what is known about the connected partners. Withings and Garmin have a single source, so a
 * new payload replaces their state. Fitbit and MyFitnessPal are filled by several actions, so
 * payloads are merged into theirs.
 */
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  changeMfpDiaryShare,
  saveFitbitBannerInfo,
  storeGetFitbitSyncedDate,
  storeGetWithingsSyncedDate,
  storeInfoGarmin,
  storeMfpEnableInProgress,
  storeMfpHealthStatus,
  storeMfpStatus,
  storeMfpSyncError,
  syncMfp,
} from '@/feature/progress/healthSync/actions';
import type { FitbitState, MfpState, PartnerState } from '@/feature/progress/healthSync/types';

const never: PartnerState = { lastSyncedAt: '' };

/**
 * Nothing of the old state is kept, so the payload has to be complete.
 */
export const withingsReducer = createReducer(never, (on) =>
  on.addCase(storeGetWithingsSyncedDate, (_, { payload }) => payload),
);
export const garminReducer = createReducer(never, (on) => on.addCase(storeInfoGarmin, (_, { payload }) => payload));

const noFitbit: FitbitState = { ...never, displayFitbitBanner: false };

export const fitbitReducer = createReducer(noFitbit, (on) =>
  on
    .addCase(storeGetFitbitSyncedDate, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(saveFitbitBannerInfo, (state, { payload }) => ({ ...state, ...payload })),
);

/**
 * `isHealthy` starts as true, so the service counts as working until a check says otherwise.
 */
const noMfp: MfpState = {
  connected: false,
  diaryShare: false,
  lastSyncedAt: null,
  isEnableInProgress: false,
  mfpSyncErrorFlag: false,
  isHealthy: true,
};
/**
 * A stored true would outlive the request that it stands for, because no request is running after
 * a restart.
 */
export const persistMfp: SlicePersistence<MfpState> = { blacklist: ['isEnableInProgress'] };

/**
 * The error flag is set after the payload is spread, so the payload can't override it. With an old
 * error, a status with `connected: true` keeps the flag and one with `connected: false` clears it.
 */
export const mfpReducer = createReducer(noMfp, (on) =>
  on
    .addCase(storeMfpStatus, (state, { payload }) => ({
      ...state,
      ...payload,
      // Remove the error if the account isn't connected any more.
      mfpSyncErrorFlag: payload.connected && state.mfpSyncErrorFlag,
    }))
    .addCase(changeMfpDiaryShare, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(storeMfpEnableInProgress, (state, { payload }) => ({ ...state, ...payload, mfpSyncErrorFlag: false }))
    // A new sync removes the old error.
    .addCase(syncMfp, (state) => ({ ...state, mfpSyncErrorFlag: false }))
    .addCase(storeMfpSyncError, (state) => ({ ...state, mfpSyncErrorFlag: true }))
    .addCase(storeMfpHealthStatus, (state, { payload }) => ({ ...state, ...payload })),
);
