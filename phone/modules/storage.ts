import { safely } from '../engine/engine';
import { isIOS } from '../engine/world';
import { toBytes, toText } from './bytes';

/* Stores the app's texts and secrets. Rejects the same calls as the real systems. */

/** The prefix for data of the phone itself, which the app can't see. The app's browser build uses the same names. */
const OWN = '@phone';
export const readOwn = <Value>(name: string, none: Value): Value =>
  JSON.parse(localStorage.getItem(OWN + name) ?? 'null') ?? none;
export const writeOwn = (name: string, value: unknown) => localStorage.setItem(OWN + name, JSON.stringify(value));

type Callback = (errors: { message: string }[] | null, values?: unknown) => void;
/**
 * Runs a storage function at once and reports the result later. So the data is stored even if the app goes to the background
 * meanwhile.
 */
const answer = (callback: Callback, act: () => unknown) => {
  const say = safely(callback);
  try {
    const values = act();
    setTimeout(say, 15, null, values);
  } catch (error) {
    queueMicrotask(() => say([{ message: (error as Error).message }]));
  }
};

/** The maximum size of a row that Android's database can read. */
const ROW = 2 * 1024 * 1024;
const read = (key: string) => {
  const text = localStorage.getItem(key);
  if (!isIOS && text && toBytes(text).length > ROW) throw new Error('Row too big to fit into CursorWindow');
  return [key, text];
};
const write = (pairs: [string, string][]) => {
  if (pairs.flat().some((text) => typeof text !== 'string')) throw new Error('Invalid Value');
  // Converts the text to bytes and back, which loses half characters as on a phone.
  for (const [key, text] of pairs) localStorage.setItem(key, toText(toBytes(text)));
};

export const textStore = {
  getAllKeys: (callback: Callback) =>
    answer(callback, () => Object.keys(localStorage).filter((key) => !key.startsWith(OWN))),
  multiGet: (keys: string[], callback: Callback) => answer(callback, () => keys.map(read)),
  multiRemove: (keys: string[], callback: Callback) =>
    answer(callback, () => {
      for (const key of keys) localStorage.removeItem(key);
    }),
  multiSet: (pairs: [string, string][], callback: Callback) => answer(callback, () => write(pairs)),
};

const opened = new Promise<IDBDatabase>((resolve, reject) => {
  const request = indexedDB.open('quillmoor.secrets', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('secrets');
  request.onsuccess = () => resolve(request.result);
  request.onerror = () => reject(request.error);
});
const ask = async (mode: IDBTransactionMode, what: (secrets: IDBObjectStore) => IDBRequest) => {
  // Android's key storage is slow.
  await new Promise((resolve) => setTimeout(resolve, isIOS ? 30 : 150));
  const request = what((await opened).transaction('secrets', mode).objectStore('secrets'));
  return new Promise<string | undefined>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
};

export const takeText = (value: unknown) => {
  if (typeof value !== 'string') throw new TypeError(`Cannot convert ${typeof value} to a text`);
  return value;
};
const accessible = {
  AFTER_FIRST_UNLOCK: 0,
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  ALWAYS: 2,
  WHEN_PASSCODE_SET_THIS_DEVICE_ONLY: 3,
  ALWAYS_THIS_DEVICE_ONLY: 4,
  WHEN_UNLOCKED: 5,
  WHEN_UNLOCKED_THIS_DEVICE_ONLY: 6,
};
export const secretStore = {
  // Android doesn't have these options, which say when a secret may be read.
  ...(isIOS && accessible),
  getValueWithKeyAsync: async (key: string, _options: object) =>
    (await ask('readonly', (secrets) => secrets.get(takeText(key)))) ?? null,
  setValueWithKeyAsync: async (value: string, key: string, _options: object) =>
    void (await ask('readwrite', (secrets) => secrets.put(takeText(value), takeText(key)))),
  deleteValueWithKeyAsync: async (key: string, _options: object) =>
    void (await ask('readwrite', (secrets) => secrets.delete(takeText(key)))),
};
