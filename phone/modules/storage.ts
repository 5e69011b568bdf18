import { safely } from '../engine/engine';
import { isIOS } from '../engine/world';
import { toBytes, toText } from './bytes';

/* Where the app keeps texts and secrets. Each refuses what the system's own code refuses. */

/** What the phone itself keeps lies beside them, under the names that it has in the browser's build. The app never sees it. */
const OWN = '@phone';
export const readOwn = <Value>(name: string, none: Value): Value =>
  JSON.parse(localStorage.getItem(OWN + name) ?? 'null') ?? none;
export const writeOwn = (name: string, value: unknown) => localStorage.setItem(OWN + name, JSON.stringify(value));

type Tell = (errors: { message: string }[] | null, values?: unknown) => void;
/** What an app stores on its way into the background is stored: it happens at once, and only its answer waits. */
const answer = (tell: Tell, act: () => unknown) => {
  const say = safely(tell);
  try {
    const values = act();
    setTimeout(say, 15, null, values);
  } catch (error) {
    queueMicrotask(() => say([{ message: (error as Error).message }]));
  }
};

/** Android's database doesn't give a longer row back. */
const ROW = 2 * 1024 * 1024;
const read = (key: string) => {
  const text = localStorage.getItem(key);
  if (!isIOS && text && toBytes(text).length > ROW) throw new Error('Row too big to fit into CursorWindow');
  return [key, text];
};
const write = (pairs: [string, string][]) => {
  if (pairs.flat().some((text) => typeof text !== 'string')) throw new Error('Invalid Value');
  // Half a character gets lost on the way.
  for (const [key, text] of pairs) localStorage.setItem(key, toText(toBytes(text)));
};

export const textStore = {
  getAllKeys: (tell: Tell) => answer(tell, () => Object.keys(localStorage).filter((key) => !key.startsWith(OWN))),
  multiGet: (keys: string[], tell: Tell) => answer(tell, () => keys.map(read)),
  multiRemove: (keys: string[], tell: Tell) =>
    answer(tell, () => {
      for (const key of keys) localStorage.removeItem(key);
    }),
  multiSet: (pairs: [string, string][], tell: Tell) => answer(tell, () => write(pairs)),
};

const opened = new Promise<IDBDatabase>((resolve, reject) => {
  const request = indexedDB.open('quillmoor.secrets', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('secrets');
  request.onsuccess = () => resolve(request.result);
  request.onerror = () => reject(request.error);
});
const ask = async (mode: IDBTransactionMode, what: (secrets: IDBObjectStore) => IDBRequest) => {
  // Android's keeper of keys takes its time.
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
  // Android doesn't know when a secret may be read.
  ...(isIOS && accessible),
  getValueWithKeyAsync: async (key: string, _options: object) =>
    (await ask('readonly', (secrets) => secrets.get(takeText(key)))) ?? null,
  setValueWithKeyAsync: async (value: string, key: string, _options: object) =>
    void (await ask('readwrite', (secrets) => secrets.put(takeText(value), takeText(key)))),
  deleteValueWithKeyAsync: async (key: string, _options: object) =>
    void (await ask('readwrite', (secrets) => secrets.delete(takeText(key)))),
};
