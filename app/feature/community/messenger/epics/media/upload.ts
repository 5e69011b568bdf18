import { catchError, concat, defer, map, mergeMap, type Observable, of } from 'rxjs';
import { cancelUpload } from '@/core/appEvents/actions';
import type { FileDescription, FileService } from '@/core/files/fileService';
import { catchFailure, traceFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import {
  uploadMassFile,
  uploadMassVideo,
  uploadMassVideoThumbnail,
} from '@/feature/community/messenger/actions/compose';
import {
  uploadMessengerAttachment,
  uploadMessengerMedia,
  uploadMessengerVideo,
  uploadVideoThumbnail,
} from '@/feature/community/messenger/actions/media';
import {
  deleteMessage,
  messagesDocument,
  updateAttachmentId,
  updateMessageId,
  updateMessagesDocument,
} from '@/feature/community/messenger/actions/messageStore';
import { editMessage } from '@/feature/community/messenger/actions/sending';
import { getFilesAttachments } from '@/feature/community/messenger/actions/sidePanel';
import { setLastMessageId } from '@/feature/community/messenger/actions/threadStore';
import { getThreadMessages } from '@/feature/community/messenger/actions/threads';
import { isInFront } from '@/feature/community/messenger/epics/compose/send';
import { infoOf, MESSENGER_UPLOAD, type MessengerFileInfo } from '@/feature/community/messenger/epics/media/types';
import { findArrived, findArrived$ } from '@/feature/community/messenger/epics/sending/findArrived';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { MessageSendType, type MessengerMessage } from '@/feature/community/messenger/types';

type Stored = {
  id?: number;
  messageID?: number;
  /** The message's text, if the message was found after a failure. */
  foundText?: string;
};

/** Returns the action that uploads this type of file. */
const choose = (file: UploadQueueItem) => {
  const { threadId, type, mediaData } = infoOf(file);
  const isMass = threadId == null;
  if (type !== 'video') return isMass ? uploadMassFile(file) : uploadMessengerAttachment(file);
  // A video without a preview image can't be sent, because the server wouldn't show it.
  if (!mediaData.thumbnail) return uploadFailed({ id: file.id });
  return isMass ? uploadMassVideo(file) : uploadMessengerVideo(file);
};

/** Returns the area of a picture. It stays the same if the server has rotated the picture. */
const areaOf = ({ width, height } = { width: 0, height: 0 }) => width * height;

/**
 * Returns a function that checks whether a message contains this file. Photos that were sent together have the same identifier,
 * but different names. In a thread their texts may differ: if the user removes a photo, another one gets its text, and
 * `completeText` adds it to the message. The messages to several clients can't be changed, so there the texts must be equal.
 */
const isSame =
  ({ threadId, notes, mediaData, metaData }: MessengerFileInfo) =>
  ({ body, attachment }: MessengerMessage) => {
    const { image, detailInfo } = attachment?.metaData ?? {};
    const identifier = metaData?.details.uploadIdentifier;
    const [area, sentArea] = [areaOf(mediaData), areaOf(image)];
    return (
      attachment?.fileName === mediaData.fileName &&
      detailInfo?.uploadIdentifier === identifier &&
      ((identifier !== undefined && threadId != null) || (body ?? '') === notes) &&
      (!area || !sentArea || area === sentArea)
    );
  };

/** Emits the id of the file's thread, or of the thread with its first recipient. */
const findThread$ = (file: UploadQueueItem, state: RootState, { messengerService }: Services) => {
  const { threadId, massMessage } = infoOf(file);
  if (threadId != null) return of(threadId);
  const { recipients = [], conversationType } = massMessage ?? {};
  const circle = conversationType === MessageSendType.Group ? recipients : recipients.slice(0, 1);
  return messengerService
    .getThread({ userID: getCurrentUserId(state), recipients: circle, view: 'userList' })
    .pipe(map(({ thread }) => thread?.threadID));
};

/** Emits the message that the server has created for a file if the response to the upload was lost. */
const findStored$ = (file: UploadQueueItem, getState: () => RootState, services: Services) => {
  const info = infoOf(file);
  const wanted = { sentTime: info.sentTime, isSame: isSame(info) };
  return findThread$(file, getState(), services).pipe(
    mergeMap((id) => (id === undefined ? of(undefined) : findArrived$(id, wanted, getState, services))),
    map(
      (arrived): Stored | undefined =>
        arrived && {
          id: Number(arrived.attachment?.id),
          messageID: Number(arrived.messageID),
          foundText: arrived.body ?? '',
        },
    ),
  );
};

/**
 * Before a failed upload is repeated, searches for its file on the server: it may have arrived although the app got no
 * response.
 */
const chooseEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(uploadMessengerMedia),
    mergeMap(({ payload: { file } }): Observable<Action> => {
      if (file.failed === undefined) return of(choose(file));
      return findStored$(file, getState, services).pipe(
        mergeMap((stored) => (stored ? finish(file, stored, getState(), services) : [choose(file)])),
        catchFailure(uploadFailed({ id: file.id })),
        untilCancelled(actions, file),
      );
    }),
  );

/**
 * Returns the item to which the server attaches the file. A file for several clients is uploaded once, and the server sends it
 * to each of them.
 */
const targetOf = (file: UploadQueueItem, state: RootState) => {
  const { threadId } = infoOf(file);
  return threadId == null
    ? { attachTo: getCurrentUserId(state), kind: 'massMessage' }
    : { attachTo: threadId, kind: 'message' };
};

/** Uploads a file and reports the progress. `onStored` gets the server's response. */
const upload$ = (
  actions: Observable<Action>,
  fileService: FileService,
  file: UploadQueueItem,
  description: FileDescription,
  onStored: (stored: Stored) => Action[],
  /** Searches for the file if no response arrived. */
  find$: () => Observable<Stored | undefined> = () => of(undefined),
) =>
  fileService
    .uploadFile$(
      {
        ...description,
        notes: infoOf(file).notes,
        massMessage: infoOf(file).massMessage ?? { recipients: [], conversationType: MessageSendType.Single },
      },
      uploadProgress,
    )
    .pipe(
      mergeMap((event): Action[] => (fileService.isUploadProgressAction(event) ? [event] : onStored(event ?? {}))),
      catchError((failure) => {
        traceFailure(failure);
        return find$().pipe(mergeMap((stored) => (stored ? onStored(stored) : [uploadFailed({ id: file.id })])));
      }),
      catchFailure(uploadFailed({ id: file.id })),
      untilCancelled(actions, file),
    );

/** Adds the text to a message that arrived before its photo got the text of a removed photo. */
const completeText = (threadId: number, messageID: number, { notes }: MessengerFileInfo, foundText?: string) =>
  foundText === '' && notes ? [editMessage(threadId, messageID, notes)] : [];

/** Replaces the thread's local message with the one that the server has created. */
const finish = (file: UploadQueueItem, { id, messageID, foundText }: Stored, state: RootState, services: Services) => {
  const { threadId, localMessageId, type } = infoOf(file);
  if (threadId == null) {
    // A file for several clients isn't visible in any thread. So confirm that it was sent, or the user might send it again.
    const isLast = getItemsByType(state.uploader, MESSENGER_UPLOAD).length === 1;
    if (isLast && isInFront(services)) services.InfoBlock.showSentBlock();
    return [nextFile({ id: file.id })];
  }
  // Without the ids from the server, the local message can't be updated. So it is removed, and the thread is reloaded.
  if (!id || !messageID) return [deleteMessage(localMessageId), getThreadMessages(threadId), nextFile({ id: file.id })];
  return [
    updateMessageId(threadId, localMessageId, messageID),
    ...completeText(threadId, messageID, infoOf(file), foundText),
    updateAttachmentId(messageID, id),
    setLastMessageId(threadId, messageID),
    nextFile({ id: file.id }),
    ...(type === 'file' ? [getFilesAttachments(threadId)] : []),
  ];
};

const attachmentEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(uploadMessengerAttachment, uploadMassFile),
    mergeMap(({ payload: { file } }) => {
      const { mediaData, metaData } = infoOf(file);
      const { uri, fileName: filename, fileType } = mediaData;
      const { attachTo, kind } = targetOf(file, getState());
      const description = { attachTo, attachType: `${kind}Attachment`, uri, filename, fileType, metaData };
      const find$ = () => findStored$(file, getState, services);
      const onStored = (stored: Stored) => finish(file, stored, getState(), services);
      return upload$(actions, services.fileService, file, description, onStored, find$);
    }),
  );

const videoEpic: Epic = (actions, { getState }, { fileService }) =>
  actions.pipe(
    ofType(uploadMessengerVideo, uploadMassVideo),
    mergeMap(({ type, payload: { file } }) => {
      const { mediaData, uri = mediaData.uri } = infoOf(file);
      const { fileName: filename, fileType } = mediaData;
      const { attachTo, kind } = targetOf(file, getState());
      const description = { attachTo, attachType: `${kind}VideoAttachment`, uri, filename, fileType };
      const uploadPicture = type === uploadMassVideo.type ? uploadMassVideoThumbnail : uploadVideoThumbnail;
      return upload$(actions, fileService, file, description, ({ id }) => [
        id ? uploadPicture(file, id) : uploadFailed({ id: file.id }),
      ]);
    }),
  );

/**
 * Uploads the preview image, which turns the video into a message. Until then the video stays in the queue, so that a retry
 * sends both again.
 */
const thumbnailEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(uploadVideoThumbnail, uploadMassVideoThumbnail),
    mergeMap(({ payload: { file, mediaId } }) => {
      const { thumbnail } = infoOf(file).mediaData;
      if (!thumbnail) return [uploadFailed({ id: file.id })];
      const { uri, fileName: filename, fileType: type, width, height } = thumbnail;
      const metaData = { size: { width, height } };
      const description = {
        attachTo: mediaId,
        attachType: `${targetOf(file, getState()).kind}ThumbnailAttachment`,
        uri,
        filename,
        type,
        metaData,
      };
      const find$ = () => findStored$(file, getState, services);
      const onStored = (stored: Stored) => finish(file, stored, getState(), services);
      return upload$(actions, services.fileService, file, description, onStored, find$);
    }),
  );

/**
 * If the loaded messages contain a file whose upload seemed to have failed, removes the file from the upload queue. Otherwise
 * the thread would show it twice.
 */
const settleEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(messagesDocument, updateMessagesDocument),
    mergeMap(({ payload: { threadId, threadMessages } }) => {
      const failed = getItemsByType(getState().uploader, MESSENGER_UPLOAD).filter(
        (file) => file.failed && infoOf(file).threadId === threadId,
      );
      return concat(
        ...failed.map((file) =>
          defer((): Action[] => {
            const info = infoOf(file);
            const wanted = { sentTime: info.sentTime, isSame: isSame(info) };
            const arrived = findArrived(threadMessages.messages ?? [], wanted, getState());
            if (!arrived) return [];
            const messageID = Number(arrived.messageID);
            return [
              updateMessageId(threadId, info.localMessageId, messageID),
              ...completeText(threadId, messageID, info, arrived.body ?? ''),
              cancelUpload({ id: file.id }),
            ];
          }),
        ),
      );
    }),
  );

export const uploadMediaEpics = combineEpics(chooseEpic, attachmentEpic, videoEpic, thumbnailEpic, settleEpic);
