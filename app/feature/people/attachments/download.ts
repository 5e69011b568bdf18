import { defer, EMPTY, mergeMap } from 'rxjs';
import { withExtension } from '@/core/files/fileTypes';
import { localFileName } from '@/core/files/localFileName';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { cachePath } from '@/platform/files/files';

const { errorOnFileType, photoDialog } = strings.attachment;
const { error } = strings.dialogs;

/** Each file has a folder of its own, so that the viewer can show its plain name. */
const localPath = (id: number, fileName = '', contentType?: string) => {
  const name = localFileName(fileName).replace(/^\.+/, '') || 'file';
  return `${cachePath}/attachments/${id}/${withExtension(name, contentType)}`;
};

type Download = { url: string; id: number; fileName?: string; contentType?: string; profileID: number };

/** Fetches a file and shows it, unless the user has left that client's files meanwhile. */
export const downloadFileFromUri = (
  { url, id, fileName, contentType, profileID }: Download,
  { fileService, FileViewer, NavigationService: { selectors } }: Services,
) => {
  const path = localPath(id, fileName, contentType);
  const isStillThere = () =>
    selectors.isTabFocusedInScreen('Profile', 'Attachments')() && selectors.currentScreenParams()?.id === profileID;
  const open = defer(() => (isStillThere() ? FileViewer.open$(path, fileName) : EMPTY));
  return fileService.downloadS3File$(path, url).pipe(
    catchFailure(showInfo(error, photoDialog.errorDownloadFile)),
    mergeMap((result) =>
      'respInfo' in result
        ? open.pipe(
            mergeMap(() => EMPTY),
            catchFailure(showInfo(error, errorOnFileType)),
          )
        : [result],
    ),
  );
};
