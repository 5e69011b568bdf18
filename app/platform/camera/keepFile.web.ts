import { lastValueFrom } from 'rxjs';
import { files } from '@/platform/files/files';
import { takenFiles } from './takenFiles';
import type { LocalFile } from './types';

/**
 * Copies a file to the app's own files. The browser deletes the original when the page closes, but the upload may happen only
 * after that.
 */
export const keepFile = async (address: string, extension: string): Promise<LocalFile> => {
  const path = takenFiles.nextPlace(extension);
  await lastValueFrom(files.download$({ url: address, to: path }));
  URL.revokeObjectURL(address);
  return { path, uri: `file://${path}` };
};
