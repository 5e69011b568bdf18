import { documentsPath, files } from '@/platform/files/files';
import { randomUUID } from '@/platform/files/names';

/** The folder for files that must still be uploaded. It isn't in the cache folder, which the phone may empty before the upload. */
const FOLDER = `${documentsPath}/taken`;

/** Files that the user took, recorded or picked, and that may still have to be uploaded. */
export const takenFiles = {
  nextPlace: (extension: string) => `${FOLDER}/${randomUUID()}.${extension}`,
  /** Deletes a file from this folder. Call it when no screen shows the file any more. Ignores files in other folders. */
  async drop(uri: string) {
    const path = uri.replace(/^file:\/\//, '');
    if (path.startsWith(FOLDER)) await files.remove(path);
  },
  /**
   * Deletes the files that are no longer used. `text` returns the app's data as a string: files whose paths it contains are
   * kept.
   */
  async dropUnused(text: () => string) {
    const paths = await files.list(FOLDER);
    if (!paths.length) return;
    const used = text();
    for (const path of paths) if (!used.includes(path)) await files.remove(path);
  },
};
