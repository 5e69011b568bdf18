import type { UploadQueueItem } from '@/core/uploads/types';
import type { MassMessage, MediaData, MediaKind, MessageId } from '@/feature/community/messenger/types';

/** The type of the messenger's files in the upload queue. */
export const MESSENGER_UPLOAD = 'messengerV4';

/** The data that the upload queue stores for a photo, video or document. */
export type MessengerFileInfo = {
  /** The id of the local message that the thread shows until the upload has finished. */
  localMessageId: MessageId;
  /** Missing for a first message, which has `massMessage` instead. */
  threadId?: number;
  massMessage?: MassMessage;
  mediaData: MediaData;
  /** When the user sent the file, in UTC. */
  sentTime: string;
  /** The text that the user has added. */
  notes: string;
  type: MediaKind;
  /** The address of the local file. The list of uploads shows the file with this address, its type and its name. */
  uri: string;
  fileType: string;
  fileName: string;
  /** Only for photos that were sent together. */
  metaData?: { details: { uploadIdentifier: string } };
};

export const infoOf = ({ fileInfo }: UploadQueueItem) => fileInfo as MessengerFileInfo;
