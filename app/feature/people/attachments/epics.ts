import { catchError, from, ignoreElements, map, mergeMap, type Observable, of, tap, throwError } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { nameClientOnceLeft } from '@/common/user/nameClientOnceLeft';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, checkConnectionBefore, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, inPlaceOf } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import {
  addAttachmentFile,
  deleteAttachmentFile,
  deleteFile,
  getAttachmentFile,
  getAttachmentList,
  openFileBrowser,
  saveList,
  toggleDownloadingFile,
  toggleLoading,
  uploadAttachmentFile,
} from '@/feature/people/attachments/actions';
import { downloadFileFromUri, openKept } from '@/feature/people/attachments/download';
import { getFiles } from '@/feature/people/attachments/selectors';
import { type AttachmentFile, type FileInfo, USER_ATTACHMENT } from '@/feature/people/attachments/types';
import { takenFiles } from '@/platform/camera/takenFiles';
import { needCode } from '@/platform/codeFetching/fetchCode';

const { error, errorDelete, errorRetrieve } = strings.dialogs;

/**
 * Loads a client's files. A new request replaces the last one, because an older response may contain files that were deleted
 * since.
 */
const loadListEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getAttachmentList),
    switchPer(
      ({ payload }) => payload.id,
      (asked) => {
        const { id } = asked.payload;
        const held = getFiles(getState(), id);
        return services.attachmentService.getList$(id).pipe(
          map((files): Action => saveList(id, files)),
          nameClientOnceLeft(id, getState(), services),
          inPlaceOf(asked, held, {
            progress: (isLoading) => toggleLoading(id, isLoading),
            fail: (failure) => [
              ...(isFinalRefusal(failure) ? [saveList(id)] : []),
              // If no files are stored, the screen shows the error in place of the list, so no message is needed.
              ...(held ? [showInfo(error, errorRetrieve)] : []),
            ],
          }),
        );
      },
    ),
  );

const addFileEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addAttachmentFile),
    map(({ payload: { fileInfo } }) => {
      const known = getFiles(getState(), fileInfo.attachTo)?.map(({ id }) => id);
      return addFile({ type: fileInfo.type ?? USER_ATTACHMENT, fileInfo: { ...fileInfo, known } });
    }),
  );

/**
 * Uploads a file. Adds it to the list before it leaves the upload queue, so that its row stays visible. The response may get
 * lost, so this looks for the file on the server after a failure and before a retry.
 */
const uploadEpic: Epic = (actions, { getState }, { attachmentService, fileService, User }) => {
  /**
   * The ids of the files that were uploaded. Another upload with the same file name must not mistake one of them for its own
   * file.
   */
  const arrived = new Set<number>();
  return actions.pipe(
    ofType(uploadAttachmentFile),
    mergeMap(({ payload: { file } }) => {
      const { known, attachTo, attachType, fileName, contentType, uri, userID } = file.fileInfo as FileInfo;
      const isNew = ({ id, fileName: name }: AttachmentFile) =>
        name === fileName && known?.includes(id) === false && !arrived.has(id);
      const findOr = <Event>(otherwise$: Observable<Event>) =>
        attachmentService.getList$(attachTo).pipe(
          map((files) => files.find(isNew)),
          mergeMap((found): Observable<any> => (found ? of(found) : otherwise$)),
        );
      const send$ = fileService
        .uploadFile$({ attachTo, attachType, uri, filename: fileName, fileType: contentType }, uploadProgress)
        .pipe(catchError((failure) => findOr(throwError(() => failure))));
      const wasSent = file.failed !== undefined;
      return (wasSent ? findOr(send$) : send$).pipe(
        mergeMap((event) => {
          if (fileService.isUploadProgressAction(event)) return [event];
          arrived.add(event.id);
          takenFiles.drop(uri).catch(crashLogger.recordError);
          const creatorName = User.userName(User.profile(getState(), userID));
          const stored = { id: event.id, fileName, contentType, creatorName, created: convertToUtc(new Date()) };
          const others = getFiles(getState(), attachTo)?.filter(({ id }) => id !== stored.id);
          return [
            ...(others && stored.id ? [saveList(attachTo, [stored, ...others])] : []),
            nextFile({ id: file.id }),
            inPlace(getAttachmentList(attachTo)),
          ];
        }),
        catchFailure(uploadFailed({ id: file.id })),
        untilCancelled(actions, file),
      );
    }),
  );
};

const deleteFileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteAttachmentFile),
    checkConnectionBefore(({ payload }) =>
      services.attachmentService.delete$(payload).pipe(
        tap(() => services.InfoBlock.showDeletedBlock()),
        mergeMap(() => [deleteFile(payload.attachTo, payload.id), inPlace(getAttachmentList(payload.attachTo))]),
        nameClientOnceLeft(payload.attachTo, getState(), services),
        catchFailure(showInfo(error, errorDelete)),
      ),
    ),
  );

const browseEpic: Epic = (actions, store) =>
  actions.pipe(
    ofType(openFileBrowser),
    mergeMap(({ payload }) =>
      // The file pickers are large and rarely used, so they are loaded when needed.
      from(
        needCode('browseFiles', () => import('@/feature/people/attachments/browseFiles')).then(({ browseFiles }) =>
          browseFiles(payload, store),
        ),
      ).pipe(ignoreElements(), catchFailure(showInfo(error, strings.attachment.errorOnFilePath))),
    ),
  );

export const userAttachmentEpics = combineEpics(
  loadListEpic,
  addFileEpic,
  uploadEpic,
  deleteFileEpic,
  browseEpic,
  reloadEpic([RouteNames.Profile], ({ id }, state) => (getFiles(state, id) ? getAttachmentList(id) : [])),
);

/** Downloads a file and opens it. */
export const attachmentDownloadEpics: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getAttachmentFile),
    exhaustRepeats(({ payload }) =>
      services.fileService.getUrl$(payload.id).pipe(
        mergeMap(({ url }) => downloadFileFromUri({ ...payload, url }, services)),
        catchError(openKept(payload, services)),
        catchFailure(showInfo(error, strings.attachment.photoDialog.errorDownloadFile)),
        startWithEndWith(toggleDownloadingFile(true), toggleDownloadingFile(false)),
      ),
    ),
  );
