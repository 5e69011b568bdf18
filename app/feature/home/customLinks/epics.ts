import { filter, ignoreElements, map, mergeMap } from 'rxjs';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { localFileName } from '@/core/files/localFileName';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  catchFailure,
  getErrorResponseData,
  ifConnected,
  startWithEndWith,
} from '@/core/requests/helpers';
import { urlScheme } from '@/core/server/endpoints';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  customLinksToggleDownloading,
  downloadCustomPdf,
  getCustomLinks,
  saveCustomLinks,
  saveDashboardShortcuts,
} from '@/feature/home/customLinks/actions';
import { customLinkPaths } from '@/feature/home/customLinks/paths';
import {
  getCustomLinksData,
  getCustomLinksTitle,
  getDashboardShortcuts,
  showShortCutsAndCustomLinks,
} from '@/feature/home/customLinks/selectors';
import { WidgetLocation } from '@/feature/home/customLinks/types';
import { refreshDashboard } from '@/feature/progress/progressTiles/actions';
import { documentsPath } from '@/platform/files/files';

const { downloadPdfError } = strings.customLinks.errorMessages;

const whileDownloading = () =>
  startWithEndWith<Action>(customLinksToggleDownloading(true), customLinksToggleDownloading(false));

const getCustomLinksEpic: Epic = (actions, { getState }, { customLinksService, User }) =>
  actions.pipe(
    ofType(getCustomLinks),
    mergeMap(({ payload: { widgetLocation } }) => {
      const state = getState();
      const load = customLinksService.getCustomLinks$({ userID: User.id(state), widgetLocation }).pipe(
        map(
          (loaded): Action =>
            widgetLocation === WidgetLocation.dashboard ? saveDashboardShortcuts(loaded) : saveCustomLinks(loaded),
        ),
        catchFailure(),
      );
      // The loading indicator covers the links, so that the user can't press them. So show it only if there are no
      // links yet.
      const hasLinks = getDashboardShortcuts(state).length > 0 || getCustomLinksData(state).length > 0;
      return hasLinks ? load : load.pipe(whileDownloading());
    }),
  );

/** Reloads the links, because clients stay signed in for months and the business can change its links. */
const reloadLinksEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(reloadOpenScreens, refreshDashboard),
    filter(() => User.isClientSession(getState()) && showShortCutsAndCustomLinks(getState())),
    mergeMap(() => Object.values(WidgetLocation).map((location) => getCustomLinks(location))),
  );

/** Returns the path for the PDF. The business's titles are cleaned, so that they can't contain a path to another folder. */
const getPath = (folder: string, title: string) =>
  [documentsPath, ...[folder, `${title}.pdf`].map(localFileName).filter(Boolean)].join('/');

const downloadCustomPdfEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(downloadCustomPdf),
    exhaustRepeats(({ payload: { fileID, title } }) => {
      const path = getPath(getCustomLinksTitle(getState()), title);
      const address = `${urlScheme.host}/${customLinkPaths.getFile}?id=${fileID}`;
      return services.fileService.downloadS3File$(path, address).pipe(
        untilScreenLeft(services),
        mergeMap(() =>
          services.FileViewer.open$(path, title).pipe(
            ignoreElements(),
            catchFailure(showInfo(strings.dialogs.error, strings.attachment.errorOnFileType)),
          ),
        ),
        answerFailure((failure) => {
          const { message } = getErrorResponseData(failure) ?? {};
          return [message ? showInfo(message) : showInfo(downloadPdfError, strings.genericErrorMessages.contactClub)];
        }),
        whileDownloading(),
        ifConnected,
      );
    }),
  );

export const customLinksEpics = combineEpics(getCustomLinksEpic, reloadLinksEpic, downloadCustomPdfEpic);
