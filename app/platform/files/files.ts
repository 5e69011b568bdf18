import { Directory, File, Paths } from 'expo-file-system';
// The newer download hides the status of an answer that isn't the file.
import { createDownloadResumable, FileSystemSessionType } from 'expo-file-system/legacy';
import { Observable, Subject, takeUntil } from 'rxjs';
import { randomUUID } from './names';
import type { DownloadAnswer, DownloadProgress, Files } from './types';

const pathOf = ({ uri }: Directory | File) => decodeURIComponent(uri.replace(/^file:\/\//, '').replace(/\/$/, ''));
const uriOf = (path: string) =>
  path.startsWith('/') ? `file://${encodeURI(path).replace(/[?#]/g, encodeURIComponent)}` : path;

/* All that the app keeps for the user lies in these two, apart from what libraries keep beside it. */
/** The device may empty this folder when it runs short of space. */
export const cachePath = `${pathOf(Paths.cache)}/user`;
export const documentsPath = `${pathOf(Paths.document)}/user`;
/** Here the camera, the pickers and the recorder leave what the user took or chose. */
const leftovers = ['Audio', 'Camera', 'DocumentPicker', 'ImageManipulator', 'ImagePicker'].map(
  (name) => `${pathOf(Paths.cache)}/${name}`,
);

/** The file, in a folder that is there. */
const placeFor = (path: string) => {
  const file = new File(uriOf(path));
  file.parentDirectory.create({ intermediates: true, idempotent: true });
  return file;
};

const cleared = new Subject<void>();

export const files: Files = {
  exists: async (path) => new File(uriOf(path)).exists,
  modified: async (path) => new File(uriOf(path)).info().modificationTime ?? null,
  size: async (path) => new File(uriOf(path)).size,
  read: (path, encoding = 'utf8') => {
    const file = new File(uriOf(path));
    return encoding === 'utf8' ? file.text() : file.base64();
  },
  write: async (path, content, encoding = 'utf8') => placeFor(path).write(content, { encoding }),
  move: (from, to) => new File(uriOf(from)).move(placeFor(to), { overwrite: true }),
  list: async (path) => {
    const folder = new Directory(uriOf(path));
    return folder.exists ? folder.list().map(pathOf) : [];
  },
  remove: async (path) => {
    const uri = uriOf(path);
    (Paths.info(uri).isDirectory ? new Directory(uri) : new File(uri)).delete();
  },
  clear: async () => {
    cleared.next();
    for (const path of [cachePath, documentsPath, ...leftovers]) {
      const folder = new Directory(uriOf(path));
      if (folder.exists) folder.delete();
    }
  },

  uri: async (path) => uriOf(path),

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
