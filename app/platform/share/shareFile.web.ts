import { files } from '@/platform/files/files';
import { saveToLibrary } from '@/platform/photoLibrary/saveToLibrary';
import type { ShareFile } from './types';

const wasCancelled = (error: unknown) => error instanceof DOMException && error.name === 'AbortError';

/** Lets the user send a file to another app. Browsers that can't do that save it to the downloads. */
export const shareFile: ShareFile = async (path) => {
  const content = await (await fetch(await files.uri(path))).blob();
  const data = { files: [new File([content], path.slice(path.lastIndexOf('/') + 1), { type: content.type })] };
  if (!navigator.canShare?.(data)) {
    await saveToLibrary(path);
    return 'saved';
  }
  await navigator.share(data).catch((error) => {
    if (!wasCancelled(error)) throw error;
  });
  return 'shared';
};
