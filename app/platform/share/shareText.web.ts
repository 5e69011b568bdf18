import { setClipboard } from '@/platform/clipboard/clipboard';
import type { ShareText } from './types';

const wasCancelled = (error: unknown) => error instanceof DOMException && error.name === 'AbortError';

/** Lets the user hand a text on to another app. Many browsers can't, and copy it. */
export const shareText: ShareText = async (text) => {
  if (!navigator.share) {
    await setClipboard(text);
    return 'copied';
  }
  await navigator.share({ text }).catch((error) => {
    if (!wasCancelled(error)) throw error;
  });
  return 'shared';
};
