import { from, groupBy, ignoreElements, map, mergeMap, switchMap, tap } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, catchFailure, checkConnectionBefore, startWithEndWith } from '@/core/requests/helpers';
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
import { downloadFileFromUri } from '@/feature/people/attachments/download';
import { getFiles } from '@/feature/people/attachments/selectors';
import { type FileInfo, USER_ATTACHMENT } from '@/feature/people/attachments/types';
import { takenFiles } from '@/platform/camera/takenFiles';

const { error, errorDelete, errorRetrieve } = strings.dialogs;

/** Of two loads of the same list the newest wins: an older one may still hold what was deleted since. */
const loadListEpic: Epic = (actions, { getState }, { attachmentService }) =>
  actions.pipe(
    ofType(getAttachmentList),
    groupBy(({ payload }) => payload.id),
    mergeMap((loads) =>
      loads.pipe(
        switchMap(({ payload: { id } }) =>
          attachmentService.getList$(id).pipe(
            map((files) => saveList(id, files)),
            // Who sees no list yet is told so in its place.
            answerFailure(() => (getFiles(getState(), id) ? [showInfo(error, errorRetrieve)] : [])),
            startWithEndWith(toggleLoading(true), toggleLoading(false)),
          ),
        ),
      ),
    ),
  );

const addFileEpic: Epic = (actions) =>
  actions.pipe(
    ofType(addAttachmentFile),
    map(({ payload: { fileInfo } }) => addFile({ type: fileInfo.type ?? USER_ATTACHMENT, fileInfo })),
  );

/** What has arrived stands in the list before it leaves the queue, so that its row stays. */
const uploadEpic: Epic = (actions, { getState }, { fileService, User }) =>
  actions.pipe(
    ofType(uploadAttachmentFile),
    mergeMap(({ payload: { file } }) => {
      const info = file.fileInfo as FileInfo;
      const { attachTo, fileName, contentType, uri } = info;
      return fileService.uploadFile$(info, uploadProgress).pipe(
        mergeMap((event) => {
          if (fileService.isUploadProgressAction(event)) return [event];
          takenFiles.drop(uri).catch(crashLogger.recordError);
          const creatorName = User.userName(User.profile(getState(), info.userID));
          const stored = { id: event.id, fileName, contentType, creatorName, created: convertToUtc(new Date()) };
          const known = getFiles(getState(), attachTo);
          return [
            ...(known && stored.id ? [saveList(attachTo, [stored, ...known])] : []),
            nextFile({ id: file.id }),
            getAttachmentList(attachTo),
          ];
        }),
        catchFailure(uploadFailed({ id: file.id })),
        untilCancelled(actions, file),
      );
    }),
  );

const deleteFileEpic: Epic = (actions, _store, { attachmentService, InfoBlock }) =>
  actions.pipe(
    ofType(deleteAttachmentFile),
    exhaustRepeats((action) =>
      from([action]).pipe(
        checkConnectionBefore(({ payload }) =>
          attachmentService.delete$(payload).pipe(
            tap(() => InfoBlock.showDeletedBlock()),
            mergeMap(() => [deleteFile(payload.attachTo, payload.id), getAttachmentList(payload.attachTo)]),
            catchFailure(showInfo(error, errorDelete)),
          ),
        ),
      ),
    ),
  );

const browseEpic: Epic = (actions, store) =>
  actions.pipe(
    ofType(openFileBrowser),
    mergeMap(({ payload }) =>
      // The pickers are heavy, and most people never need them.
      from(
        import('@/feature/people/attachments/browseFiles').then(({ browseFiles }) => browseFiles(payload, store)),
      ).pipe(ignoreElements(), catchFailure(showInfo(error, strings.attachment.errorOnFilePath))),
    ),
  );

export const userAttachmentEpics = combineEpics(loadListEpic, addFileEpic, uploadEpic, deleteFileEpic, browseEpic);

/** Shows a file once it is there. */
export const attachmentDownloadEpics: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getAttachmentFile),
    exhaustRepeats(({ payload }) =>
      services.fileService.getUrl$(payload.id).pipe(
        mergeMap(({ url }) => downloadFileFromUri({ ...payload, url }, services)),
        catchFailure(showInfo(error, strings.attachment.photoDialog.errorDownloadFile)),
        startWithEndWith(toggleDownloadingFile(true), toggleDownloadingFile(false)),
      ),
    ),
  );
