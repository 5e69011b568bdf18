import { files } from '@/platform/files/files';
import { takenFiles } from './takenFiles';
import type { LocalFile } from './types';

/** The phone's camera and library leave their files in folders of their own, where nobody would remove them. */
export const keepFile = async (uri: string, extension: string): Promise<LocalFile> => {
  const path = takenFiles.nextPlace(extension);
  await files.move(uri, path);
  return { path, uri: `file://${path}` };
};
