import { files } from '@/platform/files/files';
import type { OpenFile } from './types';

/** The browser shows the file in a tab of its own, or saves what it can't show. */
export const openFile: OpenFile = async (path) => {
  if (!globalThis.open(await files.uri(path), '_blank')) throw new Error('The browser has kept the file from opening');
};
