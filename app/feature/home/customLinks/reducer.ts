import { isAnyOf } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  customLinksToggleDownloading,
  saveCustomLinks,
  saveDashboardShortcuts,
} from '@/feature/home/customLinks/actions';
import type { CustomLinksState } from '@/feature/home/customLinks/types';

export const persist: SlicePersistence<CustomLinksState> = { blacklist: ['isDownloading'] };

const initialState: CustomLinksState = {
  customLinks: [],
  customLinksSectionTitle: '',
  dashboardShortcuts: [],
  dashboardShortcutsSectionTitle: '',
  isDownloading: false,
};

export const customLinksReducer = createReducer(initialState, (on) => {
  on.addMatcher(
    isAnyOf(saveCustomLinks, saveDashboardShortcuts, customLinksToggleDownloading),
    (state, { payload }) => ({ ...state, ...payload }),
  );
});
