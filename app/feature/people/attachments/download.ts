import { defer, EMPTY, from, mergeMap, throwError } from 'rxjs';
import { withExtension } from '@/core/files/fileTypes';
import { localFileName } from '@/core/files/localFileName';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { cachePath, files } from '@/platform/files/files';

const { errorOnFileType, photoDialog } = strings.attachment;
const { error } = strings.dialogs;

/** Each file gets its own folder, so that the viewer can show the original file name. */
const localPath = (id: number, fileName = '', contentType?: string) => {
  const name = localFileName(fileName).replace(/^\.+/, '') || 'file';
  return `${cachePath}/attachments/${id}/${withExtension(name, contentType)}`;
};

type ClientFile = { id: number; fileName?: string; contentType?: string; profileID: number };

/** Opens the downloaded file, unless the user has left the client's files during the download. */
const open = (
  { id, fileName, contentType, profileID }: ClientFile,
  { FileViewer, NavigationService: { selectors } }: Services,
) =>
  defer(() => {
    const isStillThere =
      selectors.isTabFocusedInScreen('Profile', 'Attachments')() && selectors.currentScreenParams()?.id === profileID;
    return isStillThere ? FileViewer.open$(localPath(id, fileName, contentType), fileName) : EMPTY;
  }).pipe(
    mergeMap(() => EMPTY),
    catchFailure(showInfo(error, errorOnFileType)),
  );

/** Downloads a file and opens it. */
export const downloadFileFromUri = ({ url, ...file }: ClientFile & { url: string }, services: Services) =>
  services.fileService.downloadS3File$(localPath(file.id, file.fileName, file.contentType), url).pipe(
    catchFailure(showInfo(error, photoDialog.errorDownloadFile)),
    mergeMap((result) => ('respInfo' in result ? open(file, services) : [result])),
  );

/** If there is no response, opens the copy that an earlier download has left on the device. */
export const openKept = (file: ClientFile, services: Services) => (failure: unknown) =>
  from(files.exists(localPath(file.id, file.fileName, file.contentType))).pipe(
    mergeMap((isKept) => (isKept && !isFinalRefusal(failure) ? open(file, services) : throwError(() => failure))),
  );
