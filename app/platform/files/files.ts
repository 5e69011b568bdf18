import { Directory, File, Paths } from 'expo-file-system';
// The newer download hides the status of an answer that isn't the file.
import { createDownloadResumable, FileSystemSessionType } from 'expo-file-system/legacy';
import { Observable, Subject, takeUntil } from 'rxjs';
import { randomUUID } from './names';
import type { DownloadAnswer, DownloadProgress, Files } from './types';

/* All that the app keeps for the user lies in these two, apart from what libraries keep beside it. */
/** The device may empty this folder when it runs short of space. */
export const cachePath = '/cache';
export const documentsPath = '/documents';

/**
 * Where the two are. An iPhone gives them another place with each update of the app, so files are known by names that don't
 * hold it. Those that older versions have stored begin with the place of their day.
 */
const places: [RegExp, string][] = [
  [/^(\/cache|\/.*\/Library\/Caches\/user)(?=\/|$)/, `${Paths.cache.uri}user`],
  [/^(\/documents|\/.*\/Documents\/user)(?=\/|$)/, `${Paths.document.uri}user`],
];
const encode = (path: string) => encodeURI(path).replace(/[?#]/g, encodeURIComponent);

/** What opens a file. Such an address itself, and that of a library's file, stays as it is. */
export const addressOf = (file: string) => {
  if (places.some(([, place]) => file.startsWith(place))) return file;
  const path = file.replace(/^file:\/\//, '');
  for (const [folder, place] of places) if (folder.test(path)) return place + encode(path.replace(folder, ''));
  return file.startsWith('/') ? `file://${encode(file)}` : file;
};

/** Here the camera, the pickers and the recorder leave what the user took or chose, and iPhones what they were sending. */
const listLeftovers = () =>
  ['Audio', 'Camera', 'DocumentPicker', 'ExpoAudio', 'ImageManipulator', 'ImagePicker', 'uploads'].map(
    (name) => `${Paths.cache.uri}${name}`,
  );

/** The file, in a folder that is there. */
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
  // Its own list makes an object of each file.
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
