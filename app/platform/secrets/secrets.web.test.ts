import { webcrypto } from 'node:crypto';
import { TextDecoder, TextEncoder } from 'node:util';
import { secrets } from './secrets.web';

/** The content of the browser's database, and the page's connection to it. */
const records = new Map<string, unknown>();
let connection: { isClosed: boolean; onclose?: () => void };

const connect = () => {
  const own: typeof connection = { isClosed: false };
  connection = own;
  const store = {
    get: (name: string) => ({ result: records.get(name) }),
    add: (value: unknown, name: string) => ({ result: records.set(name, value) }),
    put: (value: unknown, name: string) => ({ result: records.set(name, value) }),
  };
  return Object.assign(own, {
    transaction: () => {
      if (own.isClosed) throw new Error('The database connection is closing.');
      const transaction = { objectStore: () => store, commit: () => undefined, oncomplete: () => undefined };
      setTimeout(() => transaction.oncomplete());
      return transaction;
    },
  });
};

const close = () => {
  connection.isClosed = true;
  connection.onclose?.();
};

beforeAll(() => {
  const open = () => {
    const request = { result: connect(), onsuccess: () => undefined };
    setTimeout(() => request.onsuccess());
    return request;
  };
  Object.assign(globalThis, { indexedDB: { open }, TextDecoder, TextEncoder });
  Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true });
});

test('stores a new secret after the browser has closed the database, even if its data was cleared', async () => {
  await secrets.set('user', 'first');
  close();
  expect(await secrets.get('user')).toBe('first');
  await secrets.set('user', 'second');
  expect(await secrets.get('user')).toBe('second');

  records.clear();
  close();
  await secrets.set('user', 'third');
  // The page reloads and only knows what is in the database.
  jest.resetModules();
  const next: typeof import('./secrets.web') = require('./secrets.web');
  expect(await next.secrets.get('user')).toBe('third');
});
