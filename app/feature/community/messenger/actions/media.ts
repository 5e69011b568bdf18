import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type {
  AttachmentId,
  MassMessage,
  MediaData,
  MediaKind,
  MessageId,
  WorkoutMedia,
  WorkoutStatusType,
} from '@/feature/community/messenger/types';

// Sending photos, videos and files

type Media<Data> = {
  /** Left out for the first message to somebody. */
  threadId?: number;
  mediaData: Data;
  comment: string;
  type: MediaKind;
  /** Of a video, the local file. */
  uri?: string;
  /** Only without a thread. */
  massMessage?: MassMessage;
};

/** Shows what was picked, for a comment to be added. */
export const openCommentFileScreen = createAction<{
  threadId?: number;
  mediaData?: MediaData | WorkoutMedia;
  multipleMediaData?: MediaData[];
}>('OPEN_COMMENT_FILE_SCREEN');
export const addMessengerFile = createAction<Media<MediaData>>('ADD_MESSENGER_FILE');
export const addMultipleMessengerFiles = createAction<Media<MediaData[]>>('ADD_MULTIPLE_MESSENGER_FILES');

const ofFile = (type: string) => createAction(type, (file: UploadQueueItem) => ({ payload: { file } }));
/** The upload queue's turn has come to the item. */
export const uploadMessengerMedia = ofFile('UPLOAD_MESSENGER_MEDIA');
export const uploadMessengerVideo = ofFile('UPLOAD_MESSENGER_VIDEO');
export const uploadMessengerAttachment = ofFile('UPLOAD_MESSENGER_ATTACHMENT');
export const uploadVideoThumbnail = createAction(
  'UPLOAD_VIDEO_THUMBNAIL',
  (file: UploadQueueItem, mediaId: number) => ({ payload: { file, mediaId } }),
);

const ofMessage = (type: string) => createAction(type, (messageId: MessageId) => ({ payload: { messageId } }));
export const cancelMessengerUpload = ofMessage('CANCEL_MESSENGER_UPLOAD');
export const retryUploadFile = ofMessage('RETRY_UPLOAD_FILE');

// Voice messages. The recorder counts in milliseconds.

/** Without a thread it goes to the clients who are chosen for a new message. */
export const sendVoiceMessage = createAction(
  'SEND_VOICE_MESSAGE',
  (threadId: number | undefined, filePath: string, duration: number) => ({
    payload: { threadId, filePath, duration },
  }),
);
export const sendFirstVoiceMessage = createAction('SEND_FIRST_VOICE_MESSAGE', (filePath: string, duration: number) => ({
  payload: { filePath, duration },
}));
export const sendVoiceMessageToMultipleClients = createAction<{
  threadID: number;
  duration: number;
  filePath: string;
  primaryRecipientID: number;
  secondaryRecipientIDs: number[];
}>('SEND_VOICE_MESSAGE_TO_MULTIPLE_CLIENTS');
export const retrySendVoiceMessage = ofMessage('RETRY_SEND_VOICE_MESSAGE');
export const removeCachedVoiceMessage = createAction('REMOVE_CACHED_VOICE_MESSAGE', (path: string) => ({
  payload: { path },
}));

// Opening and saving what messages carry

export const openMessengerWorkout = createAction<{
  messageId: MessageId;
  workoutId: number;
  dailyWorkoutID?: number;
}>('OPEN_MESSENGER_WORKOUT');
/** Loads who has begun or finished a shared workout. */
export const getMessageWodStatus = createAction(
  'GET_MESSAGE_WOD_STATUS',
  ({
    messageId,
    statusType = 'finished',
    start = 0,
    count = 3,
  }: {
    messageId: MessageId;
    statusType?: WorkoutStatusType;
    start?: number;
    count?: number;
  }) => ({ payload: { messageId, statusType, start, count } }),
);

const ofAttachment = (type: string) =>
  createAction(type, (attachmentId: AttachmentId) => ({ payload: { attachmentId } }));
export const openMessengerFile = ofAttachment('OPEN_MESSENGER_FILE');
export const downloadMessengerImage = ofAttachment('DOWNLOAD_MESSENGER_IMAGE');
export const downloadMessengerVideo = ofAttachment('DOWNLOAD_MESSENGER_VIDEO');
export const cancelDownloadVideo = ofAttachment('CANCEL_DOWNLOAD_VIDEO');

export const downloadProgress = createAction(
  'DownloadProgress',
  (id: AttachmentId, progress: { progress: number; received?: number; total?: number }) => ({
    payload: { id, ...progress },
  }),
);
const DOWNLOAD_FINISH = 'DownloadFinish';
export const downloadFinished = createAction(DOWNLOAD_FINISH, (id: AttachmentId) => ({
  payload: { id, status: 'success' },
}));
/** It was cancelled, or came to nothing. */
export const downloadFailed = createAction(DOWNLOAD_FINISH, (id: AttachmentId) => ({
  payload: { id, status: 'fail' },
}));
