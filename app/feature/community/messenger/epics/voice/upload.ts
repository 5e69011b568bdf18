import { map, mergeMap } from 'rxjs';
import type { Services } from '@/core/store/state';

/** The duration is in seconds. */
export type Recording = { filePath: string; duration?: number };

/** Brings a recording to the storage, and gives the id under which the server knows it. */
export const upload$ = ({ fileService }: Services, threadID: number | undefined, { filePath, duration }: Recording) =>
  fileService
    .getVoiceMessageUploadUrl$({ threadID, metaData: { amplitudes: [], duration } })
    .pipe(
      mergeMap(({ uploadUrl, id }) =>
        fileService.uploadFileToPresignedURL$({ url: uploadUrl, filePath }).pipe(map(() => id)),
      ),
    );
