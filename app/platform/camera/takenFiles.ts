import { documentsPath, files } from '@/platform/files/files';
import { randomUUID } from '@/platform/files/names';

/** Not in the cache, which a phone may empty before they are sent. */
const FOLDER = `${documentsPath}/taken`;

/** What the user took, recorded or picked, and that may have to wait for its upload. */
export const takenFiles = {
  nextPlace: (extension: string) => `${FOLDER}/${randomUUID()}.${extension}`,
  /** Removes one that isn't shown any more. Any other file stays. */
  async drop(uri: string) {
    const path = uri.replace(/^file:\/\//, '');
    if (path.startsWith(FOLDER)) await files.remove(path);
  },
  /** Removes all that the text doesn't name. */
  async dropUnused(text: () => string) {
    const paths = await files.list(FOLDER);
    if (!paths.length) return;
    const used = text();
    for (const path of paths) if (!used.includes(path)) await files.remove(path);
  },
};
