const STORE = 'secrets';
const KEY = 'key';

const openDatabase = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('quillmoor.secrets', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    request.onsuccess = () => {
      // A phone's browser closes it while the page sleeps, and whoever clears the browser's data has removed the key, too.
      request.result.onclose = () => {
        database = undefined;
        key = undefined;
      };
      resolve(request.result);
    };
    request.onerror = () => reject(request.error);
  });

let database: Promise<IDBDatabase> | undefined;
let key: Promise<CryptoKey> | undefined;

/** Ends when the change is there for every tab. Plain storage promises that to none. */
const inStore = async <Result>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<Result>) => {
  database ??= openDatabase().catch((error) => {
    database = undefined;
    throw error;
  });
  const transaction = (await database).transaction(STORE, mode);
  const request = work(transaction.objectStore(STORE));
  // Otherwise the browser first asks for more, and that waits for what is being drawn.
  transaction.commit();
  await new Promise((resolve, reject) => {
    transaction.oncomplete = resolve;
    transaction.onabort = () => reject(transaction.error);
  });
  return request.result;
};

const readKey = () => inStore<CryptoKey | undefined>('readonly', (store) => store.get(KEY));

const findKey = async () => {
  const found = await readKey();
  if (found) return found;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // Another tab may have been faster: the first key counts.
  await inStore('readwrite', (store) => store.add(made, KEY)).catch(() => undefined);
  const kept = await readKey();
  if (!kept) throw new Error('The key was not stored');
  return kept;
};

const loadKey = () => {
  key ??= findKey().catch((error) => {
    key = undefined;
    throw error;
  });
  return key;
};

type Sealed = { iv: Uint8Array<ArrayBuffer>; content: ArrayBuffer };

/** Texts of any length that only this app can read: they are sealed with a key that the browser doesn't hand out. */
export const secrets = {
  async get(name: string): Promise<string | null> {
    const reading = inStore<Sealed | undefined>('readonly', (store) => store.get(name));
    // Each start asks for something, so whoever signs in finds the key made.
    const loading = loadKey();
    loading.catch(() => undefined);
    const sealed = await reading;
    if (!sealed) return null;
    const opening = crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, await loading, sealed.content);
    return opening.then(
      (opened) => new TextDecoder().decode(opened),
      () => null,
    );
  },
  async set(name: string, text: string): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const content = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await loadKey(),
      new TextEncoder().encode(text),
    );
    await inStore('readwrite', (store) => store.put({ iv, content } satisfies Sealed, name));
  },
  async remove(name: string): Promise<void> {
    await inStore('readwrite', (store) => store.delete(name));
  },
};
