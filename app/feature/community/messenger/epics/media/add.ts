import { map, mergeMap } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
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
    map(({ payload }) => {
      const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };
      // Files for one conversation may still wait as others are picked for the next.
      const key = `messageComment/${payload.threadId}`;
      return navigateTo(
        RouteNames.CommentFileScreen,
        { mediaData: undefined, multipleMediaData: undefined, ...payload, transition },
        key,
      );
    }),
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

const addOneEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addMessengerFile),
    mergeMap(({ payload: { mediaData, ...media } }) => [
      navigateBack(),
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
const addSeveralEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addMultipleMessengerFiles),
    mergeMap(({ payload: { mediaData, comment, ...media } }) => {
      const uploadIdentifier = String(Date.now());
      const sender = getCurrentUserData(getState());
      return [
        navigateBack(),
        ...nameApart(mediaData).flatMap((photo, index) =>
          queueMedia({ ...media, comment: index === 0 ? comment : '' }, photo, sender, uploadIdentifier),
        ),
      ];
    }),
  );

export const addMediaEpics = combineEpics(openEpic, addOneEpic, addSeveralEpic);
