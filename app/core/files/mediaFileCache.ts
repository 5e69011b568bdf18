import { filter, lastValueFrom } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { reach } from '@/core/server/reach';
import { cachePath, files } from '@/platform/files/files';
import { randomUUID, sha1 } from '@/platform/files/names';
import type { DownloadAnswer } from '@/platform/files/types';
import { system } from '@/platform/system/system';

type MediaSource = {
  uri: string;
  /**
   * Identifies the file in the cache, instead of its address. Needed if the address changes from time to time, as
   * signed addresses do.
   */
  key?: string;
  headers?: Record<string, string>;
};

const ROOT = `${cachePath}/files`;
const FOLDERS = new Map([
  ['mp4', 'videos'],
  ['mp3', 'audios'],
  ['png', 'photos'],
  ['jpg', 'photos'],
]);
const DAY = 24 * 60 * 60 * 1000;
const ignore = () => undefined;

/** The path of the cached copy, or `undefined` if this type of file isn't cached. */
const pathFor = async ({ uri, key = uri }: MediaSource) => {
  const [extension] = key.slice(key.lastIndexOf('.') + 1).split(/[#?]/);
  const folder = FOLDERS.get(extension);
  return folder && /^https?:\/\//.test(uri) ? `${ROOT}/${folder}/${await sha1(key)}.${extension}` : undefined;
};

const download = async (source: MediaSource, path: string) => {
  try {
    const download$ = files.download$({
      url: reach(source.uri),
      to: path,
      headers: source.headers,
      background: true,
    });
    const { status } = await lastValueFrom(
      download$.pipe(filter((event): event is DownloadAnswer => 'status' in event)),
    );
    if (status < 200 || status > 299) throw new Error(`Unexpected status received ${status}`);
    return await files.uri(path);
  } catch (error) {
    throw { error, source };
  }
};

const running = new Map<string, Promise<string>>();

/** Caches videos, sounds and photos on the device, since they are shown often. */
export const mediaFileCache = {
  /**
   * Returns the address of the file's copy in the cache. Without a copy, downloads the file first, and rejects with `{
   * error, source }` if that fails. An outdated copy is returned at once and updated in the background, since the
   * connection may be missing or slow. For a type of file that is never cached, returns the given address.
   */
  async get(source: MediaSource, days = 30): Promise<string> {
    const path = await pathFor(source);
    if (!path) return source.uri;
    const written = await files.modified(path);
    if (written !== null && written + days * DAY > Date.now()) return files.uri(path);
    const result = running.get(path) ?? download(source, path).finally(() => running.delete(path));
    running.set(path, result);
    if (written === null) return result;
    result.catch(ignore);
    return files.uri(path);
  },

  /** Deletes the cached copy of a file that can't be displayed, so that the next `get` downloads it again. */
  async invalidate(source: MediaSource) {
    const path = await pathFor(source);
    if (path) await files.remove(path).catch(ignore);
  },
  clearCache: () => files.remove(ROOT).catch(ignore),

  exists: files.exists,
  /**
   * The path for the recording of the next voice message. On iOS this is only a file name, because the recorder uses
   * its own folder.
   */
  getVMFilePath() {
    const name = `${randomUUID()}.mp4`;
    return system.isIOS ? name : `${cachePath}/${name}`;
  },
  clearFile: (path: string) => files.remove(path).catch(crashLogger.recordError),
};
