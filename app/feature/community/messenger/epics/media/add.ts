import { map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import {
  addMessengerFile,
  addMultipleMessengerFiles,
  openCommentFileScreen,
} from '@/feature/community/messenger/actions/media';
import { addNewMessage } from '@/feature/community/messenger/actions/messageStore';
import { MESSENGER_UPLOAD, type MessengerFileInfo } from '@/feature/community/messenger/epics/media/types';
import { messageModelWithAttachment } from '@/feature/community/messenger/messageModels';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';
import type { MediaData, MessengerUser } from '@/feature/community/messenger/types';

const openEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openCommentFileScreen),
    map(({ payload: { threadId, ...media } }) =>
      // Always pass `threadId`, even if it is `undefined`. Otherwise the screen could keep the id of another thread.
      navigateTo(RouteNames.CommentFileScreen, {
        threadId,
        ...media,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

/**
 * Closes the preview of a file. If the user has already opened another screen, for example while the thread for a first message
 * was created, that one stays.
 */
const closePreview = (threadId: number | undefined, services: Services) =>
  closeScreenWhere(
    (params) => params?.threadId === undefined || params.threadId === threadId,
    [services.RouteNames.CommentFileScreen],
    services,
  );

type Media = Omit<Parameters<typeof addMessengerFile>[0], 'mediaData'>;

/**
 * Shows the file in its thread at once, and adds it to the upload queue. A first message has no thread yet, so it is only added
 * to the queue.
 */
const queueMedia = (
  { threadId, comment, type, uri, massMessage }: Media,
  mediaData: MediaData,
  sender: MessengerUser,
  uploadIdentifier?: string,
) => {
  const message = messageModelWithAttachment(sender, mediaData, comment, uploadIdentifier);
  const fileInfo: MessengerFileInfo = {
    localMessageId: message.messageID,
    mediaData,
    sentTime: message.sentTime,
    notes: comment,
    type,
    uri: uri ?? mediaData.uri,
    fileType: mediaData.fileType,
    fileName: mediaData.fileName,
    ...(uploadIdentifier && { metaData: { details: { uploadIdentifier } } }),
  };
  if (threadId == null) return [addFile({ type: MESSENGER_UPLOAD, fileInfo: { ...fileInfo, massMessage } })];
  return [addNewMessage(threadId, message), addFile({ type: MESSENGER_UPLOAD, fileInfo: { ...fileInfo, threadId } })];
};

const addOneEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addMessengerFile),
    mergeMap(({ payload: { mediaData, ...media } }) => [
      ...closePreview(media.threadId, services),
      ...queueMedia(media, mediaData, getCurrentUserData(getState())),
    ]),
  );

/**
 * Gives photos with the same name different names, because some phones name them all alike. If a response is lost, the name is
 * needed to find the photo in the thread.
 */
const nameApart = (photos: readonly MediaData[]) =>
  photos.map((photo, index) =>
    photos.findIndex(({ fileName }) => fileName === photo.fileName) < index
      ? { ...photo, fileName: `${index + 1}-${photo.fileName}` }
      : photo,
  );

/** Photos with the same `uploadIdentifier` form a group in the thread. Only the first photo gets the text. */
const addSeveralEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addMultipleMessengerFiles),
    mergeMap(({ payload: { mediaData, comment, ...media } }) => {
      const uploadIdentifier = String(Date.now());
      const sender = getCurrentUserData(getState());
      return [
        ...closePreview(media.threadId, services),
        ...nameApart(mediaData).flatMap((photo, index) =>
          queueMedia({ ...media, comment: index === 0 ? comment : '' }, photo, sender, uploadIdentifier),
        ),
      ];
    }),
  );

export const addMediaEpics = combineEpics(openEpic, addOneEpic, addSeveralEpic);
