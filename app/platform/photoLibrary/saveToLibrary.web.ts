import { download } from '@/platform/files/download';

/** A browser has no library of its own, but a folder of downloads. */
export const saveToLibrary = (path: string): Promise<void> => download(path, path.slice(path.lastIndexOf('/') + 1));
