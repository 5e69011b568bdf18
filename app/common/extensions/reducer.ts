/*
 * Keeps the extensions' state up to date from the actions that the epics and screens send, and
 * decides which part of it is persisted. Lists are replaced as a whole, while tokens, headers and
 * links are set one key at a time, so that a change for one extension leaves the others alone.
 */
import { combineReducers } from '@reduxjs/toolkit';
import {
  deleteExtensionToken,
  saveJxUserClub,
  savePartnerDeepLink,
  savePartnerHeader,
  storeEnabledExtensions,
  storeEnabledExtTabs,
  storeExtensionToken,
} from '@/common/extensions/actions';
import type { ExtensionsState } from '@/common/extensions/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

type Config = ExtensionsState['config'];

/** Tokens and links aren't persisted: tokens are fetched again, and a link only matters when it is opened. */
export const persist: SlicePersistence<ExtensionsState> = {
  transforms: [
    {
      branches: ['config'],
      // Names what is left out, so a field that is added to the state is persisted unless it is
      // listed here too.
      onPersist: ({ extensionUserTokens, partnerDeepLinks, ...config }: Config) => config,
    },
  ],
};

const initialState: Config = {
  enabledExts: [],
  enabledTabs: [],
  extensionUserTokens: {},
  customHeaders: {},
  partnerDeepLinks: {},
  jxUserClubID: null,
  jxClubName: null,
  groupID: null,
  groupName: null,
};

export const configReducer = createReducer(initialState, (on) => {
  on.addCase(storeEnabledExtensions, (config, { payload }) => {
    config.enabledExts = payload.list;
  })
    .addCase(storeEnabledExtTabs, (config, { payload }) => {
      config.enabledTabs = payload.list;
    })
    .addCase(storeExtensionToken, (config, { payload: { extID, ...token } }) => {
      // The id becomes the key and isn't repeated in the stored token.
      config.extensionUserTokens[extID] = token;
    })
    .addCase(deleteExtensionToken, (config, { payload }) => {
      delete config.extensionUserTokens[payload.extID];
    })
    .addCase(savePartnerHeader, (config, { payload }) => {
      config.customHeaders[payload.partnerScreen] = payload.name;
    })
    .addCase(savePartnerDeepLink, (config, { payload }) => {
      // A second link for the same extension replaces the first.
      config.partnerDeepLinks[payload.extID] = payload.partnerDeepLink;
    })
    .addCase(saveJxUserClub, (config, { payload: { clubNo, clubName, groupID, groupName } }) => {
      // Two fields have other names in the state: a `clubNo` of 771 is stored as `jxUserClubID`.
      Object.assign(config, { jxUserClubID: clubNo, jxClubName: clubName, groupID, groupName });
    });
});

/**
 * The key `config` must match the branch in `persist` and the path in getExtensionConfig.
 */
export const extensionsReducer = combineReducers({ config: configReducer });
