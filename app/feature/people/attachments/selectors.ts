import type { RootState } from '@/core/store/state';
import type { UploadQueueItem } from '@/core/uploads/types';
import { type FileInfo, USER_ATTACHMENT, type WaitingFile } from '@/feature/people/attachments/types';

/** Nothing as long as nobody has loaded them. */
export const getFiles = ({ userAttachment }: RootState, clientID: number) => userAttachment[clientID];

/** The files of one client that wait for their upload, in their order. */
export const formateUploadingFiles = (attachTo: number, queue: UploadQueueItem[] = []): WaitingFile[] =>
  queue
    .filter(({ type, fileInfo }) => type === USER_ATTACHMENT && fileInfo.attachTo === attachTo)
    .map(({ id, failed, fileInfo }) => ({ ...(fileInfo as FileInfo), queue: { id, failed } }));
