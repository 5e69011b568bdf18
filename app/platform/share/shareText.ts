import { Share } from 'react-native';
import type { ShareText } from './types';

/** Lets the user send a text to another app. */
export const shareText: ShareText = async (message) => {
  await Share.share({ message });
  return 'shared';
};
