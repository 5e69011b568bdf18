import { setClipboard } from '@/platform/clipboard/clipboard';
import type { ShareText } from './types';

const wasCancelled = (error: unknown) => error instanceof DOMException && error.name === 'AbortError';

/** Lets the user send a text to another app. Browsers that can't do that copy it to the clipboard. */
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
