import type { GroupSettings } from '@/common/group/types';
import { createAction } from '@/core/store/action';

/** Stores the business's settings. Each given field replaces the stored one completely. */
export const groupSettingsDocument = createAction('GROUP_SETTINGS', (userid: number, settings: GroupSettings) => ({
  payload: { userid, settings },
}));
/**
 * Merges the given settings into the stored ones. Fields that are missing in the given settings keep their values, also inside
 * objects.
 */
export const updateGroupSettings = createAction('UPDATE_GROUP_SETTINGS', (userid: number, settings: GroupSettings) => ({
  payload: { userid, settings },
}));

/** Reloads the business's settings. */
export const getGroupSettings = createAction('GROUP_GET_SETTINGS');
/**
 * Dispatched when the request for the business's settings has ended, successfully or not. The app update prompt waits
 * for this.
 */
export const loadingGroupSettings = createAction('LOADING_GROUP_SETTINGS', (loading: boolean) => ({
  payload: { loading },
}));
export const getFeatureFlag = createAction('GET_FEATURE_FLAG_ACTION');
