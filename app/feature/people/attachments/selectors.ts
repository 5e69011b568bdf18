import type { RootState } from '@/core/store/state';
import type { UploadQueueItem } from '@/core/uploads/types';
import { type FileInfo, USER_ATTACHMENT, type WaitingFile } from '@/feature/people/attachments/types';

/** Returns a client's files. `undefined` until they have been loaded. */
export const getFiles = ({ userAttachment }: RootState, clientID: number) => userAttachment[clientID];

/** Returns a client's files that are waiting for their upload, in the order of the queue. */
export const formateUploadingFiles = (attachTo: number, queue: UploadQueueItem[] = []): WaitingFile[] =>
  queue
    .filter(({ type, fileInfo }) => type === USER_ATTACHMENT && fileInfo.attachTo === attachTo)
    .map(({ id, failed, fileInfo }) => ({ ...(fileInfo as FileInfo), queue: { id, failed } }));
