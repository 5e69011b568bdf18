import { webcrypto } from 'node:crypto';
import { storage } from '@/platform/storage/storage';

const { subtle } = webcrypto;
const toBytes = (input: string | Uint8Array) => (typeof input === 'string' ? Buffer.from(input, 'base64') : input);

class EncryptionKey {
  constructor(readonly bytes: Uint8Array) {}
  static generate = async () => new EncryptionKey(webcrypto.getRandomValues(new Uint8Array(32)));
  static import = async (text: string) => new EncryptionKey(toBytes(text));
  encoded = async () => Buffer.from(this.bytes).toString('base64');
  load = () => subtle.importKey('raw', this.bytes, 'AES-GCM', false, ['encrypt', 'decrypt']);
}
class SealedData {
  constructor(readonly bytes: Uint8Array) {}
  static fromParts = (...parts: (string | Uint8Array)[]) => {
    const [iv, content] = parts.map(toBytes);
    return new SealedData(Buffer.concat([iv, content]));
  };
  static fromCombined = (whole: string | Uint8Array) => {
    if (typeof whole === 'string') throw new TypeError('Android takes bytes here');
    return new SealedData(whole);
  };
  combined = async () => Buffer.from(this.bytes).toString('base64');
  ivSize = 12;
  tagSize = 16;
  get combinedSize() {
    return this.bytes.length;
  }
}
/**
 * Encrypts like a phone. Accepts only arguments that both systems accept, and adds the empty bytes that Android 8 leaves after
 * the text.
 */
const mockPhone = {
  EncryptionKey,
  SealedData,
  async encryptAsync(text: Uint8Array, key: EncryptionKey) {
    const iv = webcrypto.getRandomValues(new Uint8Array(12));
    const content = await subtle.encrypt({ name: 'AES-GCM', iv }, await key.load(), text);
    return new SealedData(Buffer.concat([iv, new Uint8Array(content)]));
  },
  async decryptAsync({ bytes }: SealedData, key: EncryptionKey) {
    const algorithm = { name: 'AES-GCM', iv: bytes.subarray(0, 12) };
    const text = Buffer.from(await subtle.decrypt(algorithm, await key.load(), bytes.subarray(12)));
    return new Uint8Array(Buffer.concat([text, new Uint8Array(16)]));
  },
};
const mockKept = new Map<string, string>();
jest.mock('expo-crypto', () => jest.requireActual('expo-crypto/build/aes'));
jest.mock('expo-crypto/build/aes/ExpoCryptoAES', () => ({ __esModule: true, default: mockPhone }));
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => mockKept.get(name) ?? null,
  setItemAsync: async (name: string, text: string) => void mockKept.set(name, text),
}));

/** Loads the app's code as a new start does, so that it only knows what the phone has stored. */
const start = (): typeof import('./secrets')['secrets'] => {
  jest.resetModules();
  jest.doMock('@/platform/storage/storage', () => ({ storage }));
  return require('./secrets').secrets;
};

test('a secret can be read after a restart, but not on another phone', async () => {
  const text = 'Zoë’s 🏋️';
  await start().set('user', text);
  expect(await start().get('user')).toBe(text);
  mockKept.clear();
  expect(await start().get('user')).toBeNull();
});
