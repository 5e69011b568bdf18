import { localFileName } from '@/core/files/localFileName';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { cachePath } from '@/platform/files/files';

/** Where a photo or video lies before it is copied into the device's library, which takes over its name. */
export const savedFilePath = (attachmentId: AttachmentId, fileName: string) =>
  `${cachePath}/messenger/${attachmentId}/${localFileName(fileName)}`;
