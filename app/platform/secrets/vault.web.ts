const IV_LENGTH = 12;

const database = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('quillmoor.vault', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('keys');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const settled = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

let loaded: Promise<CryptoKey> | undefined;

const loadKey = async () => {
  const keys = await database();
  const stored = await settled<CryptoKey | undefined>(keys.transaction('keys').objectStore('keys').get('key'));
  if (stored) return stored;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await settled(keys.transaction('keys', 'readwrite').objectStore('keys').put(made, 'key'));
  return made;
};

const key = () => {
  loaded ??= loadKey().catch((error) => {
    loaded = undefined;
    throw error;
  });
  return loaded;
};

const toText = (bytes: Uint8Array) => {
  let text = '';
  for (let start = 0; start < bytes.length; start += 8192) {
    text += String.fromCharCode(...bytes.subarray(start, start + 8192));
  }
  return btoa(text);
};
const toBytes = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** The browser keeps a key that can't be exported, and what it seals lies in plain storage. */
export const vault = {
  async seal(text: string): Promise<string> {
    const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
    const sealed = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await key(), new TextEncoder().encode(text));
    return toText(new Uint8Array([...iv, ...new Uint8Array(sealed)]));
  },
  async open(sealed: string): Promise<string> {
    const bytes = toBytes(sealed);
    const iv = bytes.slice(0, IV_LENGTH);
    const opened = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await key(), bytes.slice(IV_LENGTH));
    return new TextDecoder().decode(opened);
  },
};
