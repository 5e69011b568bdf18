import { shareAsync } from 'expo-sharing';
import { files } from '@/platform/files/files';
import type { ShareFile } from './types';

/** Lets the user hand a file on to another app. */
export const shareFile: ShareFile = async (path) => {
  await shareAsync(await files.uri(path));
  return 'shared';
};
