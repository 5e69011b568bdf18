import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

export const getHealthKitPermission = ({ healthData }: RootState) => healthData.healthKitPermission;
export const getQueueState = ({ healthData }: RootState) => healthData.queue;
export const getWorkoutsLastSyncDate = ({ healthData }: RootState) => healthData.workoutsLastSyncedAt;

export const getHealthConnectSyncedRecords = ({ healthConnect }: RootState) => healthConnect.syncedRecords;
export const getHealthConnectLastCleanupDate = ({ healthConnect }: RootState) => healthConnect.lastCleanupDate;
export const getHealthConnectChangesToken = ({ healthConnect }: RootState) => healthConnect.changesToken;

export const getMfpSyncErrorFlag = ({ mfp }: RootState) => mfp.mfpSyncErrorFlag;
export const getMfpDiaryShare = ({ mfp }: RootState) => mfp.diaryShare;
export const getMfpIsEnableInProgress = ({ mfp }: RootState) => mfp.isEnableInProgress;
export const getMfpLastSyncedAt = ({ mfp }: RootState) => mfp.lastSyncedAt;
export const getMfpIsHealthy = ({ mfp }: RootState) => mfp.isHealthy;

/** True if the server can't read the signed-in user's Fitbit account any more. */
export const needsFitbitReconnect = (state: RootState) =>
  User.profile(state, User.id(state, true)).addons?.fitbitNeedReconnect === true;
