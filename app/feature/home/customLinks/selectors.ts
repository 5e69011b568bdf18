import * as Group from '@/common/group/selectors';
import type { RootState } from '@/core/store/state';

/** True if the business shows links to its clients. */
export const showShortCutsAndCustomLinks = (state: RootState) =>
  Group.settings(state)?.addons?.customLinks?.enabled === true;

export const getCustomLinksData = ({ customLinks }: RootState) => customLinks.customLinks;
export const getCustomLinksTitle = ({ customLinks }: RootState) => customLinks.customLinksSectionTitle;
export const getDashboardShortcuts = ({ customLinks }: RootState) => customLinks.dashboardShortcuts;
export const getDashboardShortcutsTitle = ({ customLinks }: RootState) => customLinks.dashboardShortcutsSectionTitle;
export const getIsDownloading = ({ customLinks }: RootState) => customLinks.isDownloading;

/** True if the business shows links, and there are any for the home screen. */
export const hasDashboardShortcuts = (state: RootState) =>
  showShortCutsAndCustomLinks(state) && getDashboardShortcuts(state).length > 0;
