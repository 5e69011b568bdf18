import { download } from '@/platform/files/download';

/** Saves a picture or video to the downloads folder, since a browser has no photo library. */
export const saveToLibrary = (path: string): Promise<void> => download(path, path.slice(path.lastIndexOf('/') + 1));
