import { files } from '@/platform/files/files';
import { takenFiles } from './takenFiles';
import type { LocalFile } from './types';

/** Moves a file from the camera or the photo library to the app's own files. In its old folder nothing would ever delete it. */
export const keepFile = async (uri: string, extension: string): Promise<LocalFile> => {
  const path = takenFiles.nextPlace(extension);
  await files.move(uri, path);
  return { path, uri: `file://${path}` };
};
