import { files } from '@/platform/files/files';

/** A browser has no library of its own, but a folder of downloads. */
export const saveToLibrary = async (path: string): Promise<void> => {
  const link = document.createElement('a');
  link.href = await files.uri(path);
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
};
