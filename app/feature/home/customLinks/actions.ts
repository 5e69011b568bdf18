import { createAction } from '@/core/store/action';
import { type CustomLink, WidgetLocation } from '@/feature/home/customLinks/types';

/** Loads the links for the More screen or for the home screen. */
export const getCustomLinks = createAction(
  'GET_CUSTOM_LINKS',
  (widgetLocation: WidgetLocation = WidgetLocation.more) => ({ payload: { widgetLocation } }),
);
/** Downloads a PDF and opens it. */
export const downloadCustomPdf = createAction('DOWNLOAD_CUSTOM_PDF', (fileID: number, title: string) => ({
  payload: { fileID, title },
}));

// Actions that change the links in the store

type Loaded = { customLinks: CustomLink[]; sectionTitle: string };
export const saveCustomLinks = createAction('SAVE_CUSTOM_LINKS', ({ customLinks, sectionTitle }: Loaded) => ({
  payload: { customLinks, customLinksSectionTitle: sectionTitle },
}));
export const saveDashboardShortcuts = createAction(
  'SAVE_DASHBOARD_SHORTCUTS',
  ({ customLinks, sectionTitle }: Loaded) => ({
    payload: { dashboardShortcuts: customLinks, dashboardShortcutsSectionTitle: sectionTitle },
  }),
);
export const customLinksToggleDownloading = createAction(
  'CUSTOM_LINK_TOGGLE_DOWNLOADING',
  (isDownloading: boolean) => ({
    payload: { isDownloading },
  }),
);
