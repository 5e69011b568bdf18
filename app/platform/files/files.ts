import { Directory, File, Paths } from 'expo-file-system';
// Use the old download function: the new one hides the HTTP status if the server doesn't send the file.
import { createDownloadResumable, FileSystemSessionType } from 'expo-file-system/legacy';
import { Observable, Subject, takeUntil } from 'rxjs';
import { randomUUID } from './names';
import type { DownloadAnswer, DownloadProgress, Files } from './types';

/* `cachePath` and `documentsPath` contain all files that the app keeps for the user, except those of some libraries. */
/** The device may empty this folder when its storage runs low. */
export const cachePath = '/cache';
export const documentsPath = '/documents';

/**
 * The real locations of the two folders. They aren't stored with the paths of files, because iOS moves the folders with each
 * update of the app. Older versions did store them, so the patterns also match old locations.
 */
const places: [RegExp, string][] = [
  [/^(\/cache|\/.*\/Library\/Caches\/user)(?=\/|$)/, `${Paths.cache.uri}user`],
  [/^(\/documents|\/.*\/Documents\/user)(?=\/|$)/, `${Paths.document.uri}user`],
];
const encode = (path: string) => encodeURI(path).replace(/[?#]/g, encodeURIComponent);

/** Returns the address that opens a file. An argument that already is such an address stays as it is. */
export const addressOf = (file: string) => {
  if (places.some(([, place]) => file.startsWith(place))) return file;
  const path = file.replace(/^file:\/\//, '');
  for (const [folder, place] of places) if (folder.test(path)) return place + encode(path.replace(folder, ''));
  return file.startsWith('/') ? `file://${encode(file)}` : file;
};

/**
 * The folders with files that nobody deletes: copies made by the camera, the pickers and the recorder, and unfinished
 * uploads of iPhones.
 */
const listLeftovers = () =>
  ['Audio', 'Camera', 'DocumentPicker', 'ExpoAudio', 'ImageManipulator', 'ImagePicker', 'uploads'].map(
    (name) => `${Paths.cache.uri}${name}`,
  );

/** Creates the folder for a file if it doesn't exist, and returns the file. */
const placeFor = (path: string) => {
  const file = new File(addressOf(path));
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  return file;
};

const cleared = new Subject<void>();

export const files: Files = {
  exists: async (path) => new File(addressOf(path)).exists,
  modified: async (path) => new File(addressOf(path)).info().modificationTime ?? null,
  size: async (path) => new File(addressOf(path)).size,
  read: (path, encoding = 'utf8') => {
    const file = new File(addressOf(path));
    return encoding === 'utf8' ? file.text() : file.base64();
  },
  write: async (path, content, encoding = 'utf8') => placeFor(path).write(content, { encoding }),
  move: (from, to) => new File(addressOf(from)).move(placeFor(to), { overwrite: true }),
  // Don't use the directory's own `list`, which is slower because it creates an object for each file.
  list: async (path) => (new Directory(addressOf(path)).info().files ?? []).map((name) => `${path}/${name}`),
  remove: async (path) => {
    const uri = addressOf(path);
    (Paths.info(uri).isDirectory ? new Directory(uri) : new File(uri)).delete();
  },
  clear: async () => {
    cleared.next();
    for (const path of [cachePath, documentsPath, ...listLeftovers()]) {
      const folder = new Directory(addressOf(path));
      if (folder.exists) folder.delete();
    }
  },

  uri: async (path) => addressOf(path),

  download$: ({ url, to, headers, background }) =>
    new Observable<DownloadProgress | DownloadAnswer>((subscriber) => {
      const partial = placeFor(`${cachePath}/downloads/${randomUUID()}`);
      const sessionType = background ? FileSystemSessionType.BACKGROUND : FileSystemSessionType.FOREGROUND;
      const task = createDownloadResumable(url, partial.uri, { headers, sessionType }, (progress) =>
        subscriber.next({ received: progress.totalBytesWritten, total: progress.totalBytesExpectedToWrite }),
      );
      const fetchFile = async () => {
        const answer = await task.downloadAsync();
        if (!answer || subscriber.closed) return;
        const { status } = answer;
        if (status >= 200 && status < 300) {
          await files.move(partial.uri, to);
          subscriber.next({ status });
        } else {
          subscriber.next({ status, refusal: await partial.text() });
        }
        subscriber.complete();
      };
      fetchFile()
        .catch((error) => subscriber.error(error))
        .finally(() => partial.exists && partial.delete());
      return () => void task.cancelAsync().catch(() => undefined);
    }).pipe(takeUntil(cleared)),
};
