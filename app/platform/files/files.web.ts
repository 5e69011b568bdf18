import { Observable, Subject, takeUntil } from 'rxjs';
import { axios } from '@/platform/http/axios';
import { typeOfFile } from './mimeTypes';
import type { DownloadAnswer, DownloadProgress, Files } from './types';

export const cachePath = '/cache';
export const documentsPath = '/documents';

/**
 * Browsers have no files, so the app stores its files in the cache storage, where they survive a reload. Pictures,
 * players and links open a file by its blob URL, which is created at the first request and stays valid as long as the
 * page.
 */
const NAME = 'quillmoor.files';
const shelf = () => caches.open(NAME);
const SHELF = '/files/';
const WRITTEN = 'x-written';

const pathOf = (file: string) => file.replace(/^file:\/\//, '');
const keyOf = (file: string) => SHELF + encodeURIComponent(pathOf(file));
const pathOfKey = ({ url }: Request) => decodeURIComponent(new URL(url).pathname.slice(SHELF.length));

/** The blob URLs of opened files, by path. */
const opened = new Map<string, string>();
const close = (path: string) => {
  URL.revokeObjectURL(opened.get(path) ?? '');
  opened.delete(path);
};

const find = async (file: string) => {
  const found = await (await shelf()).match(keyOf(file));
  if (!found) throw new Error(`There is no file ${file}`);
  return found;
};

const put = async (file: string, content: Blob) => {
  const headers = { 'content-type': content.type, [WRITTEN]: String(Date.now()) };
  await (await shelf()).put(keyOf(file), new Response(content, { headers }));
  close(pathOf(file));
};

const toBase64 = (content: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });

const findAll = async (fileOrFolder: string) => {
  const wanted = `${pathOf(fileOrFolder)}/`;
  return (await (await shelf()).keys()).map(pathOfKey).filter((path) => `${path}/`.startsWith(wanted));
};

const cleared = new Subject<void>();

export const files: Files = {
  exists: async (file) => !!(await (await shelf()).match(keyOf(file))),
  modified: async (file) => {
    const found = await (await shelf()).match(keyOf(file));
    return found ? Number(found.headers.get(WRITTEN)) : null;
  },
  size: async (file) => (await (await find(file)).blob()).size,
  read: async (file, encoding = 'utf8') => {
    const found = await find(file);
    return encoding === 'utf8' ? found.text() : toBase64(await found.blob());
  },
  write: async (file, content, encoding = 'utf8') =>
    put(file, encoding === 'utf8' ? new Blob([content]) : await (await fetch(`data:;base64,${content}`)).blob()),
  move: async (from, to) => {
    await put(to, await (await find(from)).blob());
    await files.remove(from);
  },
  list: findAll,
  remove: async (fileOrFolder) => {
    const paths = await findAll(fileOrFolder);
    if (!paths.length) throw new Error(`There is no file ${fileOrFolder}`);
    for (const path of paths) {
      await (await shelf()).delete(keyOf(path));
      close(path);
    }
  },
  clear: async () => {
    cleared.next();
    for (const path of opened.keys()) close(path);
    await caches.delete(NAME);
  },

  uri: async (file) => {
    const path = pathOf(file);
    const content = await (await find(file)).blob();
    // Derives the type from the file name, not from what the sender stated. The URL belongs to the app's own origin, so a web
    // page in the file could run scripts there.
    const uri = opened.get(path) ?? URL.createObjectURL(content.slice(0, content.size, typeOfFile(path)));
    opened.set(path, uri);
    return uri;
  },

  download$: ({ url, to, headers }) =>
    new Observable<DownloadProgress | DownloadAnswer>((subscriber) => {
      const transfer = new AbortController();
      const fetchFile = async () => {
        const { status, data } = await axios.get<Blob>(url, {
          headers,
          responseType: 'blob',
          signal: transfer.signal,
          validateStatus: null,
          onDownloadProgress: ({ loaded, total }) => subscriber.next({ received: loaded, total: total ?? -1 }),
        });
        if (subscriber.closed) return;
        if (status >= 200 && status < 300) {
          await put(to, data);
          subscriber.next({ status });
        } else {
          subscriber.next({ status, refusal: await data.text() });
        }
        subscriber.complete();
      };
      fetchFile().catch((error) => subscriber.error(error));
      return () => transfer.abort();
    }).pipe(takeUntil(cleared)),
};
