import { catchError, EMPTY, filter, from, ignoreElements, map, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { extensionOfType, withExtension } from '@/core/files/fileTypes';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { openMessengerFile } from '@/feature/community/messenger/actions/media';
import { openFileProgress } from '@/feature/community/messenger/actions/progress';
import { openFileAttachment } from '@/feature/community/messenger/actions/sidePanel';
import { hasLocalFilePath } from '@/feature/community/messenger/messengerHelpers';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import type { AttachmentId, MessageAttachment } from '@/feature/community/messenger/types';
import { files } from '@/platform/files/files';

/* Files open in the phone's own viewer. Only one opens at a time, the one that was pressed last. */

type File = Pick<MessageAttachment, 'id' | 'fileName' | 'contentType'>;

/** Emits the path of a local copy. Files never change, so a copy that exists is used without a request. */
const getFile$ = ({ id, fileName = '', contentType }: File, userId: number, { fileService, User }: Services) => {
  const path = User.messengerFilePath(withExtension(fileName, contentType), userId, id);
  const fetch$ = fileService.getUrl$(Number(id)).pipe(
    switchMap(({ url }) => fileService.downloadS3File$(path, url)),
    map(() => path),
  );
  return from(files.exists(path)).pipe(switchMap((isKept) => (isKept ? of(path) : fetch$)));
};

const showLoadError = handleServerError(strings.dialogs.unableToLoad);
const showFileTypeError = catchFailure(showInfo(strings.dialogs.error, strings.attachment.errorOnFileType));

const whileOpening = (id: AttachmentId, actions: Observable<Action>) => (opening$: Observable<Action>) => {
  const another = actions.pipe(
    ofType(openFileProgress),
    filter(({ payload }) => payload.progress && payload.attachmentId !== id),
  );
  return opening$.pipe(
    takeUntil(another),
    startWithEndWith<Action>(openFileProgress(id, true), openFileProgress(id, false)),
  );
};

/** Opens a file from a thread. Files that were sent from this device are available locally. */
const openFileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openMessengerFile),
    exhaustRepeats(({ payload: { attachmentId } }) => {
      const attachment = getAttachmentById(attachmentId)(getState());
      if (!attachment) return EMPTY;
      const { fileName, localFilePath } = attachment;
      const path$ =
        localFilePath && hasLocalFilePath(attachment)
          ? of(localFilePath)
          : getFile$(attachment, getCurrentUserId(getState()), services);
      return path$.pipe(
        untilScreenLeft(services),
        switchMap((path) => services.FileViewer.open$(path, fileName).pipe(ignoreElements(), showFileTypeError)),
        catchError(showLoadError),
        whileOpening(attachmentId, actions),
      );
    }),
  );

/** Opens a file from the list of a thread's files. */
const openFileAttachmentEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(openFileAttachment),
    exhaustRepeats(({ payload: { userId, ...file } }) =>
      getFile$(file, userId, services).pipe(
        untilScreenLeft(services),
        switchMap((path) =>
          services.FileViewer.open$(path, file.fileName).pipe(
            map(() =>
              qlUsageThrowEvent(services.QlUsage.EVENT_ACTION.GROUPS_SIDEPANEL_FILE_OPEN, {
                file: extensionOfType(file.contentType),
              }),
            ),
            showFileTypeError,
          ),
        ),
        catchError(showLoadError),
        whileOpening(file.id, actions),
      ),
    ),
  );

export const openFileEpics = combineEpics(openFileEpic, openFileAttachmentEpic);
