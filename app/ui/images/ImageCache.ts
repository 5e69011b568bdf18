import { catchError, defer, filter, finalize, map, type Observable, of, shareReplay, switchMap, tap } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { FileService } from '@/core/files/fileService';
import { reach } from '@/core/server/reach';
import { requestService } from '@/core/server/requestServices';
import type { Headers, RequestFailure } from '@/core/server/types';
import { cachePath, files } from '@/platform/files/files';
import { sha1 } from '@/platform/files/names';
import type { DownloadAnswer } from '@/platform/files/types';
import { fetchDataUri$ } from '@/ui/images/fetchDataUri';

export type CachedSource = {
  /** Not needed if the cache has an image with this `key`. */
  uri?: string | null;
  /** Identifies the image if its address changes. Signed addresses change often. */
  key?: string;
  /** The path where the file is stored. */
  path?: string;
  headers?: Record<string, string>;
};

const FOLDER = `${cachePath}/pictures`;
/** The maximum number of cached images. If there are more, the oldest ones are deleted. */
const LIMIT = 500;
/**
 * If there are more than `LIMIT` images, this many extra ones are deleted. Otherwise the limit would soon be exceeded again,
 * and each start of the app would have to check all files.
 */
const ROOM = 100;
const fileService = new FileService(requestService);

const idOf = ({ uri, key, path }: CachedSource) => path ?? key ?? uri ?? '';
const pathOf = async (source: CachedSource) => source.path ?? `${FOLDER}/${await sha1(idOf(source))}.jpg`;

/** The images that were used since the app started, by id. They appear again without a delay. */
const opened = new Map<string, { path: string; address: string }>();
const running = new Map<string, Observable<unknown>>();

/**
 * The keys of all cached images. They are loaded when the app starts, because `pick` must return its result without waiting.
 */
const keys = new Set<string>();
/** The list of keys is in the same folder as the images, so that the system deletes both together if it clears the folder. */
const keysPath = `${FOLDER}/keys.json`;
const ignore = () => undefined;
const readKeys = async () => {
  for (const key of JSON.parse(await files.read(keysPath))) keys.add(key);
};
let keysReady = readKeys().catch(ignore);
const writeKeys = () => {
  keysReady = keysReady.then(() => files.write(keysPath, JSON.stringify([...keys]))).catch(ignore);
};

const remember = (source: CachedSource, path: string, address: string) => {
  opened.set(idOf(source), { path, address });
  if (!source.key || source.path || keys.has(source.key)) return;
  keys.add(source.key);
  writeKeys();
};

/** Deletes the oldest images. Keeps those that were used since the app started, because they may still be on screen. */
const dropOldest = async () => {
  const paths = await files.list(FOLDER);
  if (paths.length <= LIMIT) return;
  const inUse = new Set([keysPath, ...[...opened.values()].map(({ path }) => path)]);
  const ages = paths
    .filter((path) => !inUse.has(path))
    .map(async (path) => ({ path, written: (await files.modified(path)) ?? 0 }));
  const byAge = (await Promise.all(ages)).sort((a, b) => a.written - b.written);
  for (const { path } of byAge.slice(0, paths.length - LIMIT + ROOM)) await files.remove(path);
  const left = new Set(await files.list(FOLDER));
  for (const key of keys) if (!left.has(await pathOf({ key }))) keys.delete(key);
  writeKeys();
};
let fetched = 0;
const countFetched = () => {
  if (fetched++ % ROOM === 0) dropOldest().catch(crashLogger.recordError);
};

/**
 * Downloads a file only once, even if several components need it. Stops the download when none of them needs it any more. First
 * checks whether the file already exists, because a second download would replace a file that may be on screen.
 */
const share$ = (path: string, fetch$: (path: string) => Observable<unknown>) => {
  const transfer$ =
    running.get(path) ??
    defer(() => files.exists(path)).pipe(
      switchMap((isKept) => (isKept ? of(path) : fetch$(path).pipe(tap(countFetched)))),
      finalize(() => running.delete(path)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  running.set(path, transfer$);
  return transfer$;
};

const keep$ = (source: CachedSource, fetch$: (path: string) => Observable<unknown>): Observable<string> =>
  defer(() => pathOf(source)).pipe(
    switchMap((path) =>
      share$(path, fetch$).pipe(
        switchMap(() => files.uri(path)),
        tap((address) => remember(source, path, address)),
      ),
    ),
  );

/** Sends the request for an image. A private image needs a token, so its request gets the latest one. */
const send$ = <Event>({ headers }: CachedSource, send: (headers?: Headers) => Observable<Event>) =>
  headers?.Authorization
    ? requestService.authorize$(({ Authorization = headers.Authorization }) => send({ ...headers, Authorization }))
    : send(headers);

const download$ = (source: CachedSource, to: string) => {
  const { uri } = source;
  if (!uri) throw new Error('The picture is no longer kept');
  return send$(source, (headers) =>
    files.download$({ url: reach(uri), to, headers }).pipe(
      filter((event): event is DownloadAnswer => 'status' in event),
      map(({ status, refusal }) => {
        if (refusal !== undefined) throw { response: { status } };
      }),
    ),
  );
};

/** Loads an image that can't be stored, for example because the device is full. So it is downloaded again the next time. */
const drawUnkept$ = (source: CachedSource, failure: RequestFailure) => {
  const { uri } = source;
  if (!uri || failure.response) throw failure;
  return send$(source, (headers) => fetchDataUri$(reach(uri), headers));
};

const isRemote = (uri: string) => /^https?:/.test(uri);

/** Stores remote images as files on the device. */
export const ImageCache = {
  /**
   * Emits an address from which the image can be shown. A remote image is first downloaded to the cache. An image that is
   * already on the device isn't copied.
   */
  get: (source: CachedSource): Observable<string> => {
    if (source.uri?.startsWith('file:')) return defer(() => files.uri(source.uri as string));
    if (source.uri && !isRemote(source.uri)) return of(source.uri);
    const known = opened.get(idOf(source));
    if (known) return of(known.address);
    return keep$(source, (path) => download$(source, path)).pipe(catchError((failure) => drawUnkept$(source, failure)));
  },
  /** Emits the local address of a file from the server's file store, and downloads the file if necessary. */
  getS3: (id: number, key: string, path?: string): Observable<string> =>
    keep$({ key, path }, (to) =>
      fileService.getUrl$(id).pipe(switchMap(({ url }) => fileService.downloadS3File$(to, url))),
    ),
  /** True if the cache has an image with this key. */
  pick: (key: string) => keys.has(key),
  /** Deletes an image from the cache, so that it is downloaded again the next time. Does nothing if the image isn't there. */
  invalidate: async (source: CachedSource) => {
    const path = await pathOf(source);
    opened.delete(idOf(source));
    running.delete(path);
    if (keys.delete(idOf(source))) writeKeys();
    if (await files.exists(path)) await files.remove(path);
  },
  /** Clears the lists of cached images. Call this after all files were deleted. */
  forget: () => {
    opened.clear();
    keys.clear();
  },
  exists: files.exists,
  /** Returns a file name for a copy of a cached image. The name always has a file extension. */
  getFileName: (address: string) => {
    const name = address.slice(address.lastIndexOf('/') + 1);
    return name.includes('.') ? name : `${name}.jpg`;
  },
};
