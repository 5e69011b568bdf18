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
      // Its thread is always named, also if there is none yet: files for another one may be waiting.
      navigateTo(RouteNames.CommentFileScreen, {
        threadId,
        ...media,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

/** Whoever has gone on to something else meanwhile stays there: a first message makes its thread before that. */
const closePreview = (threadId: number | undefined, services: Services) =>
  closeScreenWhere(
    (params) => params?.threadId === undefined || params.threadId === threadId,
    [services.RouteNames.CommentFileScreen],
    services,
  );

type Media = Omit<Parameters<typeof addMessengerFile>[0], 'mediaData'>;

/** The thread shows the file at once, and the upload queue sends it. A first message has no thread to stand in yet. */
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

/** A phone may give all photos the same name. By its own each is found in the thread, should an answer get lost. */
const nameApart = (photos: readonly MediaData[]) =>
  photos.map((photo, index) =>
    photos.findIndex(({ fileName }) => fileName === photo.fileName) < index
      ? { ...photo, fileName: `${index + 1}-${photo.fileName}` }
      : photo,
  );

/** What they share is what makes them stand together. Only the first has the text. */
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
