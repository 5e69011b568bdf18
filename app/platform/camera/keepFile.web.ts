import { lastValueFrom } from 'rxjs';
import { files } from '@/platform/files/files';
import { takenFiles } from './takenFiles';
import type { LocalFile } from './types';

/**
 * Copies a file to the app's own files. The browser deletes the original with the page, but the upload may have to wait longer.
 */
export const keepFile = async (address: string, extension: string): Promise<LocalFile> => {
  const path = takenFiles.nextPlace(extension);
  await lastValueFrom(files.download$({ url: address, to: path }));
  URL.revokeObjectURL(address);
  return { path, uri: `file://${path}` };
};
