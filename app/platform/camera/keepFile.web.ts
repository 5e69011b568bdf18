import { lastValueFrom } from 'rxjs';
import { files } from '@/platform/files/files';
import { takenFiles } from './takenFiles';
import type { LocalFile } from './types';

/** The browser forgets what it hands over with the page, but an upload may have to wait for longer. */
export const keepFile = async (address: string, extension: string): Promise<LocalFile> => {
  const path = takenFiles.nextPlace(extension);
  await lastValueFrom(files.download$({ url: address, to: path }));
  URL.revokeObjectURL(address);
  return { path, uri: `file://${path}` };
};
