import type { GroupSettings } from '@/common/group/types';
import { createAction } from '@/core/store/action';

/** Replaces the given fields whole. */
export const groupSettingsDocument = createAction('GROUP_SETTINGS', (userid: number, settings: GroupSettings) => ({
  payload: { userid, settings },
}));
/** Merges at every depth: what the given document lacks stays. */
export const updateGroupSettings = createAction('UPDATE_GROUP_SETTINGS', (userid: number, settings: GroupSettings) => ({
  payload: { userid, settings },
}));

/** Asks for the business's settings anew. */
export const getGroupSettings = createAction('GROUP_GET_SETTINGS');
/** A load of the business's settings has ended, well or not: the app update prompt waits for it. */
export const loadingGroupSettings = createAction('LOADING_GROUP_SETTINGS', (loading: boolean) => ({
  payload: { loading },
}));
export const getFeatureFlag = createAction('GET_FEATURE_FLAG_ACTION');
