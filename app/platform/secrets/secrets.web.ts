const STORE = 'secrets';
const KEY = 'key';

const openDatabase = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('quillmoor.secrets', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

let database: Promise<IDBDatabase> | undefined;

/** Ends when the change is there for every tab. Plain storage promises that to none. */
const inStore = async <Result>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<Result>) => {
  database ??= openDatabase().catch((error) => {
    database = undefined;
    throw error;
  });
  const transaction = (await database).transaction(STORE, mode);
  const request = work(transaction.objectStore(STORE));
  await new Promise((resolve, reject) => {
    transaction.oncomplete = resolve;
    transaction.onabort = () => reject(transaction.error);
  });
  return request.result;
};

const readKey = () => inStore<CryptoKey | undefined>('readonly', (store) => store.get(KEY));

const makeKey = async () => {
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Another tab may have been faster: the first key counts.
  await inStore('readwrite', (store) => store.add(made, KEY)).catch(() => undefined);
  return (await readKey()) as CryptoKey;
};

type Sealed = { iv: Uint8Array<ArrayBuffer>; content: ArrayBuffer };

/** Texts of any length that only this app can read: they are sealed with a key that the browser doesn't hand out. */
export const secrets = {
  async get(name: string): Promise<string | null> {
    const reading = inStore<Sealed | undefined>('readonly', (store) => store.get(name));
    const [sealed, key] = await Promise.all([reading, readKey()]);
    if (!sealed || !key) return null;
    const opening = crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.content);
    return opening.then(
      (opened) => new TextDecoder().decode(opened),
      () => null,
    );
  },
  async set(name: string, text: string): Promise<void> {
    const key = (await readKey()) ?? (await makeKey());
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const content = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text));
    await inStore('readwrite', (store) => store.put({ iv, content } satisfies Sealed, name));
  },
  async remove(name: string): Promise<void> {
    await inStore('readwrite', (store) => store.delete(name));
  },
};
