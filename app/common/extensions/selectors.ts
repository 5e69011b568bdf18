/*
 * Reads the extensions' state; the other selectors build on getExtensionConfig.
 */
import { createSelector } from 'reselect';
import type { JxClub } from '@/common/extensions/types';
import type { RootState } from '@/core/store/state';

export const getExtensionConfig = (state: RootState) => state.extensions.config;
export const getEnabledExt = (state: RootState) => getExtensionConfig(state).enabledExts;
/**
 * Returns the same object until `config` changes, so that components don't render again without
 * need.
 */
export const getJxClubData = createSelector(
  [getExtensionConfig],
  ({ jxUserClubID, jxClubName, groupID, groupName }): JxClub => ({ jxUserClubID, jxClubName, groupID, groupName }),
);
