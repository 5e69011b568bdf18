import type { UploadQueueItem } from '@/core/uploads/types';
import type { MassMessage, MediaData, MediaKind, MessageId } from '@/feature/community/messenger/types';

/** How the upload queue knows the messenger's files. */
export const MESSENGER_UPLOAD = 'messengerV4';

/** What the queue keeps of a photo, video or document. */
export type MessengerFileInfo = {
  /** Of the message that the thread shows until the server has its own. */
  localMessageId: MessageId;
  /** Not there for a first message, which has `massMessage`. */
  threadId?: number;
  massMessage?: MassMessage;
  mediaData: MediaData;
  /** When the user sent it, in UTC. */
  sentTime: string;
  /** What was written to it. */
  notes: string;
  type: MediaKind;
  /** The local file, its MIME type and its name, as whoever lists the uploads reads them. */
  uri: string;
  fileType: string;
  fileName: string;
  /** Of photos that were sent in one go. */
  metaData?: { details: { uploadIdentifier: string } };
};

export const infoOf = ({ fileInfo }: UploadQueueItem) => fileInfo as MessengerFileInfo;
