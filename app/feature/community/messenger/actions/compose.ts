import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type {
  AppointmentInfo,
  ComposeRequest,
  ExternalAppointmentInfo,
  MediaData,
  MediaKind,
  MessageSendType,
  ProductInfo,
  Recording,
  SelectedClient,
} from '@/feature/community/messenger/types';

/* Actions for a new message. Its recipients are selected on the same screen. */

/** Opens the screen for a new message, without recipients or text. */
export const openNewMessageCompose = createAction('OPEN_NEW_MESSAGE_COMPOSE');

// Actions that only change the store

export const addSelectedClient = createAction('ADD_SELECTED_CLIENT', (selectedClient: SelectedClient) => ({
  payload: { selectedClient },
}));
export const deleteSelectedClient = createAction('DELETE_SELECTED_CLIENT', (selectedClientId: number) => ({
  payload: { selectedClientId },
}));
export const clearMessageComposeState = createAction('CLEAR_MESSAGE_COMPOSE_STATE');
export const updateSendType = createAction('UPDATE_SEND_TYPE', (sendType: MessageSendType) => ({
  payload: { sendType },
}));
export const changeComposeText = createAction('CHANGE_COMPOSE_TEXT', (text: string) => ({ payload: { text } }));
export const changeComposeVoice = createAction('CHANGE_COMPOSE_VOICE', (voice?: Recording) => ({ payload: { voice } }));
export const selectedThreadId = createAction('SELECTED_THREAD_ID', (threadId: number) => ({ payload: { threadId } }));
export const clearSelectedThreadId = createAction('CLEAR_SELECTED_THREAD_ID');
export const findThreadByRecipientsProgress = createAction(
  'FIND_THREAD_BY_RECIPIENTS_PROGRESS',
  (progress: boolean) => ({ payload: { progress } }),
);
/**
 * Stores whether a new message is being sent or couldn't be sent. Without `sending`, the user can go on writing, for example
 * after a product was sent.
 */
export const composeSending = createAction(
  'COMPOSE_SENDING',
  (sending?: 'inProgress' | 'failed', isTextUnsent = false) => ({ payload: { sending, isTextUnsent } }),
);
/** Stores that a client has received the new message, if it is sent to each client separately. */
export const composeReached = createAction('COMPOSE_REACHED', (clientId: number) => ({ payload: { clientId } }));

// Actions that send requests

/** Searches for an existing thread with exactly the selected clients. */
export const getThreadByRecipients = createAction('GET_THREAD_BY_RECIPIENTS');
export const postTextMessageCompose = createAction(
  'POST_TEXT_MESSAGE_COMPOSE',
  (threadId: number | undefined, text: string) => ({ payload: { threadId, text } }),
);
export const postProductMessageCompose = createAction(
  'POST_PRODUCT_MESSAGE_COMPOSE',
  (threadId: number | undefined, text: string, productInfo: ProductInfo) => ({
    payload: { threadId, text, productInfo },
  }),
);
export const postAppointmentMessageCompose = createAction(
  'POST_APPOINTMENT_MESSAGE_COMPOSE',
  (
    threadId: number | undefined,
    text: string,
    appointmentInfo?: AppointmentInfo,
    externalAppointmentInfo?: ExternalAppointmentInfo,
  ) => ({ payload: { threadId, text, appointmentInfo, externalAppointmentInfo } }),
);

type FirstMedia<Data> = { mediaData: Data; comment: string; type: MediaKind; uri?: string };
type Media<Data> = FirstMedia<Data> & { threadId?: number };
export const addFileMessageCompose = createAction<Media<MediaData>>('ADD_FILE_MESSAGE_COMPOSE');
export const addMultipleFileMessageCompose = createAction<Media<MediaData[]>>('ADD_MULTIPLE_FILE_MESSAGE_COMPOSE');
export const sendFirstFileMessageCompose = createAction<FirstMedia<MediaData>>('SEND_FIRST_FILE_MESSAGE_COMPOSE');
export const sendFirstMultipleFilesMessageCompose = createAction<FirstMedia<MediaData[]>>(
  'SEND_FIRST_MULTIPLE_FILES_MESSAGE_COMPOSE',
);

const withRequest = (type: string) =>
  createAction(type, (requestBody: ComposeRequest) => ({ payload: { requestBody } }));
/** Sends the new message to each selected client separately. */
export const sendMassMessage = withRequest('SEND_MASS_MESSAGE');
export const sendMessengerMessage = withRequest('SEND_MESSENGER_MESSAGE');

const ofFile = (type: string) => createAction(type, (file: UploadQueueItem) => ({ payload: { file } }));
export const uploadMassFile = ofFile('UPLOAD_MASS_FILE');
export const uploadMassVideo = ofFile('UPLOAD_MASS_VIDEO');
export const uploadMassVideoThumbnail = createAction(
  'UPLOAD_MASS_VIDEO_THUMBNAIL',
  (file: UploadQueueItem, mediaId: number) => ({ payload: { file, mediaId } }),
);
