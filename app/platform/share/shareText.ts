import { Share } from 'react-native';
import type { ShareText } from './types';

/** Lets the user hand a text on to another app. */
export const shareText: ShareText = async (message) => {
  await Share.share({ message });
  return 'shared';
};
