import { map, mergeMap, tap } from 'rxjs';
import type { Services } from '@/core/store/state';
import { NEWEST } from '@/feature/community/messenger/arrived';
import type { AttachmentId } from '@/feature/community/messenger/types';

/** The duration is in seconds. */
export type Recording = { filePath: string; duration?: number };

/**
 * Brings a recording to the storage, and gives the id under which the server knows it. `onId` is told before the recording
 * is sent: by that id its message is found, should the answer get lost.
 */
export const upload$ = (
  { fileService }: Services,
  threadID: number | undefined,
  { filePath, duration }: Recording,
  onId: (fileID: number) => void = () => undefined,
) =>
  fileService.getVoiceMessageUploadUrl$({ threadID, metaData: { amplitudes: [], duration } }).pipe(
    tap(({ id }) => onId(id)),
    mergeMap(({ uploadUrl, id }) =>
      fileService.uploadFileToPresignedURL$({ url: uploadUrl, filePath }).pipe(map(() => id)),
    ),
  );

/** Gives the id of the message that the server has made of a recording, if it has. */
export const findByFile$ = ({ messengerService }: Services, threadID: number, fileID: AttachmentId) =>
  messengerService.getMessages(threadID, NEWEST).pipe(
    map(({ messages = [] }) => {
      const arrived = messages.find(({ attachment }) => attachment?.id === fileID);
      return arrived && Number(arrived.messageID);
    }),
  );
