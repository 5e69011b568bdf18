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
  /** Nothing when the cache is known to have the picture of that key. */
  uri?: string | null;
  /** What the picture is known by when its address changes, as signed addresses do. */
  key?: string;
  /** Where the file is to lie. */
  path?: string;
  headers?: Record<string, string>;
};

const FOLDER = `${cachePath}/pictures`;
/** How many are kept. When there are more, those go that were fetched first. */
const LIMIT = 500;
/** For so many the next ones have room then, or each start would look at every file again. */
const ROOM = 100;
const fileService = new FileService(requestService);

const idOf = ({ uri, key, path }: CachedSource) => path ?? key ?? uri ?? '';
const pathOf = async (source: CachedSource) => source.path ?? `${FOLDER}/${await sha1(idOf(source))}.jpg`;

/** By id, the pictures given out since the start. What was shown once is there again without a moment's wait. */
const opened = new Map<string, { path: string; address: string }>();
const running = new Map<string, Observable<unknown>>();

/** The keys whose pictures are kept. Who asks for them can't wait, so they are read as soon as the app runs. */
const keys = new Set<string>();
/** It lies among the pictures, so that the device throws it away with them. */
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

/** What was given out since the start may still be drawn, and stays. */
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
 * One transfer for all who wait for the same file. It ends early when nobody does any more. Whoever comes as it ends looks
 * for the file once more: fetching it again would replace the one that is being drawn.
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

/** Who may see a picture is asked with the token of the moment. */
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

/** A device without room keeps no picture. It is drawn all the same, and fetched again the next time. */
const drawUnkept$ = (source: CachedSource, failure: RequestFailure) => {
  const { uri } = source;
  if (!uri || failure.response) throw failure;
  return send$(source, (headers) => fetchDataUri$(reach(uri), headers));
};

const isRemote = (uri: string) => /^https?:/.test(uri);

/** Remote pictures, kept as files on the device. */
export const ImageCache = {
  /** Emits the address to draw the picture from. One that lies on the device already has its own. */
  get: (source: CachedSource): Observable<string> => {
    if (source.uri?.startsWith('file:')) return defer(() => files.uri(source.uri as string));
    if (source.uri && !isRemote(source.uri)) return of(source.uri);
    const known = opened.get(idOf(source));
    if (known) return of(known.address);
    return keep$(source, (path) => download$(source, path)).pipe(catchError((failure) => drawUnkept$(source, failure)));
  },
  /** The same for a file of the server's file store. */
  getS3: (id: number, key: string, path?: string): Observable<string> =>
    keep$({ key, path }, (to) =>
      fileService.getUrl$(id).pipe(switchMap(({ url }) => fileService.downloadS3File$(to, url))),
    ),
  /** Whether the picture of that key is kept. */
  pick: (key: string) => keys.has(key),
  /** Drops a picture, so that it is fetched again the next time. One that isn't there counts as dropped. */
  invalidate: async (source: CachedSource) => {
    const path = await pathOf(source);
    opened.delete(idOf(source));
    running.delete(path);
    if (keys.delete(idOf(source))) writeKeys();
    if (await files.exists(path)) await files.remove(path);
  },
  /** For when all files are removed. */
  forget: () => {
    opened.clear();
    keys.clear();
  },
  exists: files.exists,
  /** What to call a copy of a kept picture, for the user to find among other files. */
  getFileName: (address: string) => {
    const name = address.slice(address.lastIndexOf('/') + 1);
    return name.includes('.') ? name : `${name}.jpg`;
  },
};
