import { documentsPath, files } from '@/platform/files/files';
import { randomUUID } from '@/platform/files/names';

/** Not in the cache folder, which the phone may empty before the files are uploaded. */
const FOLDER = `${documentsPath}/taken`;

/** Files that the user took, recorded or picked, and that may still have to be uploaded. */
export const takenFiles = {
  nextPlace: (extension: string) => `${FOLDER}/${randomUUID()}.${extension}`,
  /** Deletes such a file when it is no longer shown. Ignores all other files. */
  async drop(uri: string) {
    const path = uri.replace(/^file:\/\//, '');
    if (path.startsWith(FOLDER)) await files.remove(path);
  },
  /** Deletes all files whose paths don't occur in the text. */
  async dropUnused(text: () => string) {
    const paths = await files.list(FOLDER);
    if (!paths.length) return;
    const used = text();
    for (const path of paths) if (!used.includes(path)) await files.remove(path);
  },
};
