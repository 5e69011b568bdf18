import { map, mergeMap, tap } from 'rxjs';
import type { Services } from '@/core/store/state';
import { NEWEST } from '@/feature/community/messenger/arrived';
import type { AttachmentId } from '@/feature/community/messenger/types';

/** `duration` is in seconds. */
export type Recording = { filePath: string; duration?: number };

/**
 * Uploads a recording and emits the id of its file. `onId` gets this id before the upload: if the response is lost, the message
 * is found by this id.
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

/** Emits the id of the message that the server has created for a recording, or `undefined`. */
export const findByFile$ = ({ messengerService }: Services, threadID: number, fileID: AttachmentId) =>
  messengerService.getMessages(threadID, NEWEST).pipe(
    map(({ messages = [] }) => {
      const arrived = messages.find(({ attachment }) => attachment?.id === fileID);
      return arrived && Number(arrived.messageID);
    }),
  );
