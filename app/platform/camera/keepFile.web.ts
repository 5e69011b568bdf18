import { lastValueFrom } from 'rxjs';
import { cachePath, files } from '@/platform/files/files';
import { randomUUID } from '@/platform/files/names';
import type { LocalFile } from './types';

/** The browser forgets what it hands over with the page, but an upload may have to wait for longer. */
export const keepFile = async (address: string, extension: string): Promise<LocalFile> => {
  const path = `${cachePath}/taken/${randomUUID()}.${extension}`;
  await lastValueFrom(files.download$({ url: address, to: path }));
  URL.revokeObjectURL(address);
  return { path, uri: `file://${path}` };
};
