/*
 * Builds the messages that a thread shows before the server knows them. `getMessageModel` makes a
 * plain text message with a random string as its id, which is how `isLocalId` tells it from a
 * stored one. The other functions spread this model and then replace its `null` for an attachment
 * or a workout, so the spread has to come first.
 */
import { dayjs } from '@/common/dates/dayjs';
import { getServerTime } from '@/core/server/serverClock';
import type { MediaData, MessengerMessage, MessengerUser } from '@/feature/community/messenger/types';
import { randomUUID } from '@/platform/files/names';

/* Local messages, which a thread shows until the server has stored them. */

export const getMessageModel = (sender: MessengerUser, body: string) =>
  ({
    messageID: randomUUID(),
    type: 'text',
    source: 'user',
    sender,
    // The server's format for times. Strings in this format have the same order as the times.
    sentTime: dayjs.utc(getServerTime()).format('YYYY-MM-DDTHH:mm:ss'),
    body,
    attachment: null,
    linkInfo: null,
    productInfo: null,
    workoutInfo: null,
    autoPostInfo: null,
    appearRoom: null,
    appointmentInfo: null,
    reactions: [],
  }) satisfies MessengerMessage as MessengerMessage & { messageID: string };

/**
 * The attachment gets a random id of its own and no `fileToken`. Therefore `hasLocalFilePath` is
 * true for it as long as `path` isn't empty.
 */
export const messageModelWithAttachment = (
  sender: MessengerUser,
  { fileName, width, height, path, fileType, previewUri }: MediaData,
  body: string,
  uploadIdentifier?: string,
) => ({
  ...getMessageModel(sender, body),
  attachment: {
    id: randomUUID(),
    metaData: { image: { width, height, MD5: null }, detailInfo: { uploadIdentifier } },
    localFilePath: path,
    contentType: fileType,
    localThumbFilePath: previewUri,
    fileName,
  },
});

/**
 * An id given as text is stored as a number: "12" becomes 12.
 */
export const messageModelWithWod = (sender: MessengerUser, body: string, workoutId: number | string) => ({
  ...getMessageModel(sender, body),
  workoutInfo: { workoutID: Number(workoutId) },
});

/** `duration` is in seconds. */
export const messageModelWithVoiceMessage = (sender: MessengerUser, localFilePath: string, duration: number) => ({
  ...getMessageModel(sender, 'Audio Message'),
  attachment: {
    id: randomUUID(),
    metaData: { detailInfo: { duration } },
    localFilePath,
    contentType: 'audio/mp4',
    fileName: 'voiceMessage',
  },
});
