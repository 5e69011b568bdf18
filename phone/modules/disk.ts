import { isIOS } from '../engine/world';
import { toBytes } from './bytes';

/* The app's files. Phones read and write files synchronously, so they are in memory here, and are copied to the browser's
   cache storage afterwards. */

/** The path of the app's folder. An iPhone changes it with each update of the app. Here it changes with each start. */
export const folder = isIOS ? `/phone/${Date.now().toString(36)}` : '/phone';

type Entry = { bytes?: Uint8Array<ArrayBuffer>; time: number };
const disk = new Map<string, Entry>();

/* The files are stored under the same names as in the app's browser build, because the end-to-end tests look for them there. */
const SHELF = '/files/';
const shelf = caches.open('quillmoor.files');
const own = new RegExp(`^${folder}/(cache|documents)/user(?=/)`);
const keyOf = (path: string) => SHELF + encodeURIComponent(path.replace(own, '/$1').replace(folder, '/phone'));
const pathOf = (key: string) =>
  decodeURIComponent(key.slice(SHELF.length))
    .replace(/^\/phone(?=\/)/, folder)
    .replace(/^\/(cache|documents)(?=\/)/, `${folder}/$1/user`);

/**
 * The last change to each stored file. Changes to a file run one after the other: otherwise the browser might delete a file
 * before it has saved it.
 */
const shelved = new Map<string, Promise<unknown>>();
const shelve = (path: string, change: (kept: Cache, key: string) => Promise<unknown>) => {
  const key = keyOf(path);
  const last = Promise.allSettled([shelved.get(key)]);
  shelved.set(
    key,
    last.then(async () => change(await shelf, key)),
  );
};

const parentOf = (path: string) => path.replace(/\/[^/]*$/, '');
const within = (path: string) => [...disk.keys()].filter((one) => one === path || one.startsWith(`${path}/`));

export const find = (path: string) => disk.get(path);
export const makeFolder = (path: string) => {
  for (let at = path; at && !disk.has(at); at = parentOf(at)) disk.set(at, { time: Date.now() });
};
const put = (path: string, bytes: Uint8Array<ArrayBuffer>) => {
  makeFolder(parentOf(path));
  disk.set(path, { bytes, time: Date.now() });
};

/** The folder with the files that were installed with the app. */
export const INSTALLED = '/installed/';
for (const [name, text] of Object.entries(installed.files)) put(INSTALLED + name, toBytes(text));

export const readFile = (path: string) => {
  const bytes = disk.get(path)?.bytes;
  if (!bytes) throw new Error(`There is no file ${path}`);
  return bytes;
};
export const writeFile = (path: string, content: string | Uint8Array) => {
  if (!disk.has(parentOf(path))) throw new Error(`There is no folder for ${path}`);
  const bytes = typeof content === 'string' ? toBytes(content) : new Uint8Array(content);
  put(path, bytes);
  shelve(path, (kept, key) => kept.put(key, new Response(bytes)));
};
export const remove = (path: string) => {
  for (const one of within(path)) {
    disk.delete(one);
    shelve(one, (kept, key) => kept.delete(key));
  }
};
export const rename = (from: string, to: string) => {
  for (const one of within(from)) {
    const { bytes } = disk.get(one) ?? {};
    const target = to + one.slice(from.length);
    if (bytes) writeFile(target, bytes);
    else makeFolder(target);
  }
  remove(from);
};
/** The names of all files and folders in a folder. */
export const list = (path: string) =>
  within(path)
    .filter((one) => one !== path && parentOf(one) === path)
    .map((one) => one.slice(path.length + 1));

/** Puts a file into the cache, as the system's camera or photo library does. Resolves with its address. */
export const lend = async (place: string, name: string, content: Blob) => {
  const target = `${folder}/cache/${place}`;
  makeFolder(target);
  writeFile(`${target}/${name}`, new Uint8Array(await content.arrayBuffer()));
  return `file://${encodeURI(`${target}/${name}`)}`;
};

export const loadFiles = async () => {
  const kept = await shelf;
  const load = async (request: Request) => {
    const answer = await kept.match(request);
    if (answer) put(pathOf(new URL(request.url).pathname), new Uint8Array(await answer.arrayBuffer()));
  };
  await Promise.all((await kept.keys()).map(load));
};

declare global {
  /** Loads a file that an end-to-end test has put into the browser's storage. */
  var findOnPhone: ((key: string) => Promise<void>) | undefined;
}
window.findOnPhone = async (key) => {
  const answer = await (await shelf).match(key);
  if (answer) put(pathOf(key), new Uint8Array(await answer.arrayBuffer()));
};
