/*
 * Defines the actions that ask the extension epics for work and those that write the outcome to
 * the state. updateExtensionsConfig, getExtToken, getJxUserClub and handlePartnerLink have no case
 * in the reducer: the epics answer them with store, save and delete actions. The reducer and the
 * epics destructure the payloads by name, so a renamed field has to change there too.
 */
import type { GroupSettings } from '@/common/group/types';
import { createAction } from '@/core/store/action';

/** The business's settings have been loaded. They list the extensions that the business uses. */
export const updateExtensionsConfig = createAction('EXT_UPDATE_CONFIG', (groupSettings: GroupSettings) => ({
  payload: { groupSettings },
}));
/** Fetches the current user's tokens for the extensions that the business uses. */
export const getExtToken = createAction('GET_EXT_USER_TOKEN');
export const handlePartnerLink = createAction('HANDLE_PARTNER_LINK', (url: string) => ({ payload: { url } }));
export const getJxUserClub = createAction('GET_JX_CLUB');

/**
 * Replaces the whole list of ids, so pass all enabled extensions and not just the new ones.
 */
export const storeEnabledExtensions = createAction('EXT_STORE_ENABLED_EXTS', (list: string[]) => ({
  payload: { list },
}));
export const storeEnabledExtTabs = createAction('EXT_STORE_ENABLED_TABS', (list: string[]) => ({ payload: { list } }));
/**
 * A later token with the same `extID` replaces the earlier one.
 */
export const storeExtensionToken = createAction(
  'EXT_USER_TOKEN',
  (extID: string, name: string, token: string, expiryDate: string) => ({ payload: { extID, name, token, expiryDate } }),
);
export const deleteExtensionToken = createAction('DEL_EXT_USER_TOKEN', (extID: string) => ({ payload: { extID } }));
export const savePartnerHeader = createAction('SAVE_HEADER', (partnerScreen: string, name: string) => ({
  payload: { partnerScreen, name },
}));
export const savePartnerDeepLink = createAction('SAVE_PARTNER_DEEP_LINK', (partnerDeepLink: string, extID: string) => ({
  payload: { partnerDeepLink, extID },
}));
/**
 * The four values are saved together, so that none is left over from another club.
 */
export const saveJxUserClub = createAction(
  'SAVE_JX_USER_CLUB',
  (clubNo: number | null, clubName: string | null, groupID: number | null, groupName: string | null) => ({
    payload: { clubNo, clubName, groupID, groupName },
  }),
);
