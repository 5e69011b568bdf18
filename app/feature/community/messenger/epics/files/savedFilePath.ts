import { localFileName } from '@/core/files/localFileName';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { cachePath } from '@/platform/files/files';

/**
 * Returns where a photo or video is stored before it is copied into the phone's photo library. The library keeps the file's
 * name.
 */
export const savedFilePath = (attachmentId: AttachmentId, fileName: string) =>
  `${cachePath}/messenger/${attachmentId}/${localFileName(fileName)}`;
