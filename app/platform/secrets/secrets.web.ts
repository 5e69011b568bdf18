const STORE = 'secrets';
const KEY = 'key';

const openDatabase = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('quillmoor.secrets', 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    request.onsuccess = () => {
      // Open the database again at its next use. A phone's browser closes it while the page sleeps. Clearing the
      // browser's data closes it, too, and deletes the key.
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

/** Runs a transaction. Resolves when the change is visible in every tab, which `localStorage` doesn't guarantee. */
const inStore = async <Result>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<Result>) => {
  database ??= openDatabase().catch((error) => {
    database = undefined;
    throw error;
  });
  const transaction = (await database).transaction(STORE, mode);
  const request = work(transaction.objectStore(STORE));
  // Commit at once. Otherwise the browser first checks whether the page has more requests, and that check waits until the page
  // has rendered.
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
  // Another tab may have stored a key at the same time. The first key counts.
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

/** Stores texts of any length, which only this app can read. They are encrypted with a key that the browser never reveals. */
export const secrets = {
  async get(name: string): Promise<string | null> {
    const reading = inStore<Sealed | undefined>('readonly', (store) => store.get(name));
    // Load the key even if this secret doesn't exist. The app reads a secret at each start, so the key is ready when
    // the user signs in.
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
