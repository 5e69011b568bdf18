import { localFileName } from '@/core/files/localFileName';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { cachePath } from '@/platform/files/files';

/** Returns the path of a photo or video before it is copied into the phone's library, which keeps the file's name. */
export const savedFilePath = (attachmentId: AttachmentId, fileName: string) =>
  `${cachePath}/messenger/${attachmentId}/${localFileName(fileName)}`;
