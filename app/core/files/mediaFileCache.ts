import { filter, lastValueFrom } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { reach } from '@/core/server/reach';
import { cachePath, files } from '@/platform/files/files';
import { randomUUID, sha1 } from '@/platform/files/names';
import type { DownloadAnswer } from '@/platform/files/types';
import { system } from '@/platform/system/system';

type MediaSource = {
  uri: string;
  /** What the file is known by when its address changes, as signed addresses do. */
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

/** Where the file is kept, or nothing when it is none that is kept. */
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

/** Videos, clips and photos that are shown again and again, kept on the device for some days. */
export const mediaFileCache = {
  /**
   * The address to show or play: that of the kept copy, fetched first when there is none, or the source's own when it is
   * none that is kept. An old copy is shown all the same, and renewed for the next time: there may be no connection, or one
   * that brings nothing. Rejects with {`error`, `source`}, and only when there is no copy.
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

  /** Has the next `get` fetch the file again, for one that can't be shown. */
  async invalidate(source: MediaSource) {
    const path = await pathFor(source);
    if (path) await files.remove(path).catch(ignore);
  },
  clearCache: () => files.remove(ROOT).catch(ignore),

  exists: files.exists,
  /** Where to record the next voice message. On iOS the recorder has a folder of its own. */
  getVMFilePath() {
    const name = `${randomUUID()}.mp4`;
    return system.isIOS ? name : `${cachePath}/${name}`;
  },
  clearFile: (path: string) => files.remove(path).catch(crashLogger.recordError),
};
