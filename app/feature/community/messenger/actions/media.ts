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

// Actions that send photos, videos and files

type Media<Data> = {
  /** Left out for the first message to somebody. */
  threadId?: number;
  mediaData: Data;
  comment: string;
  type: MediaKind;
  /** The local file of a video. */
  uri?: string;
  /** The recipients of a first message, and whether they get it together or separately. Only used if there is no thread. */
  massMessage?: MassMessage;
};

/** Shows the selected files on a screen where the user can add a comment. */
export const openCommentFileScreen = createAction<{
  threadId?: number;
  mediaData?: MediaData | WorkoutMedia;
  multipleMediaData?: MediaData[];
}>('OPEN_COMMENT_FILE_SCREEN');
export const addMessengerFile = createAction<Media<MediaData>>('ADD_MESSENGER_FILE');
export const addMultipleMessengerFiles = createAction<Media<MediaData[]>>('ADD_MULTIPLE_MESSENGER_FILES');

const ofFile = (type: string) => createAction(type, (file: UploadQueueItem) => ({ payload: { file } }));
/** Uploads an item when it is its turn in the upload queue. */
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

// Actions for voice messages. Their duration is in milliseconds.

/** Without a thread, the voice message goes to the clients who are selected for a new message. */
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

// Actions that open or save attachments

export const openMessengerWorkout = createAction<{
  messageId: MessageId;
  workoutId: number;
  dailyWorkoutID?: number;
}>('OPEN_MESSENGER_WORKOUT');
/** Loads the users who have started or finished a shared workout. */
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
/** Dispatched when a download was cancelled or has failed. */
export const downloadFailed = createAction(DOWNLOAD_FINISH, (id: AttachmentId) => ({
  payload: { id, status: 'fail' },
}));
