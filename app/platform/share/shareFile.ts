import { shareAsync } from 'expo-sharing';
import { files } from '@/platform/files/files';
import type { ShareFile } from './types';

/** Lets the user send a file to another app. */
export const shareFile: ShareFile = async (path) => {
  await shareAsync(await files.uri(path));
  return 'shared';
};
