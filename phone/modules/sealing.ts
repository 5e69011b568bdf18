import { isIOS } from '../engine/world';
import { SharedObject } from './anything';
import { toBytes, toText } from './bytes';
import { takeText } from './storage';

/* The systems' encryption. iPhones and Android accept different types of arguments, and so does each of them here. */

type Bytes = Uint8Array<ArrayBuffer>;
type Input = Bytes | string;
type Format = 'bytes' | 'base64';

const isBytes = (input: unknown): input is Bytes => input instanceof Uint8Array;
const takeBytes = (input: Input) => (isBytes(input) ? input : toBytes(takeText(input), 'base64'));
const give = (bytes: Bytes, format: Format = 'bytes') => (format === 'bytes' ? bytes : toText(bytes, format));
const join = (one: Bytes, other: Bytes) => {
  const whole = new Uint8Array(one.length + other.length);
  whole.set(one);
  whole.set(other, one.length);
  return whole;
};

/** The number of bytes of the nonce before the encrypted text, and of the authentication tag after it. */
const [NONCE, TAG] = [12, 16];
const CIPHER = 'AES-GCM';

class EncryptionKey extends SharedObject {
  constructor(public content: Bytes) {
    super();
    if (content.length !== 32) throw new Error(`Invalid key length: ${content.length}`);
  }
  static generate = async () => new EncryptionKey(crypto.getRandomValues(new Uint8Array(32)));
  static import = async (input: Input, encoding?: 'base64' | 'hex') => {
    if (isBytes(input)) return new EncryptionKey(input);
    if (!encoding) throw new Error("'encoding' argument must be provided for string input");
    return new EncryptionKey(toBytes(takeText(input), encoding));
  };
  encoded = async (encoding: 'base64' | 'hex') => toText(this.content, encoding);
  forPage = () => crypto.subtle.importKey('raw', this.content, CIPHER, false, ['encrypt', 'decrypt']);
}

class SealedData extends SharedObject {
  ivSize = NONCE;
  tagSize = TAG;
  get combinedSize() {
    return this.content.length;
  }
  constructor(public content: Bytes) {
    super();
    if (content.length < NONCE + TAG) throw new Error('Invalid SealedData config');
  }
  static fromParts = (nonce: Input, rest: Input) => new SealedData(join(takeBytes(nonce), takeBytes(rest)));
  static fromCombined = (combined: Input) => {
    if (!isIOS && !isBytes(combined)) throw new TypeError(`Cannot convert ${typeof combined} to bytes`);
    return new SealedData(takeBytes(combined));
  };
  combined = async (format?: Format) => give(this.content, format);
}

/** Android 8 and 9 leave empty bytes after a decrypted text, as many as the tag had. */
const rest = new Uint8Array(isIOS ? 0 : TAG);

export const sealing = {
  EncryptionKey,
  SealedData,
  encryptAsync: async (input: Input, key: EncryptionKey) => {
    const iv = crypto.getRandomValues(new Uint8Array(NONCE));
    const sealed = await crypto.subtle.encrypt({ name: CIPHER, iv }, await key.forPage(), takeBytes(input));
    return new SealedData(join(iv, new Uint8Array(sealed)));
  },
  decryptAsync: async ({ content }: SealedData, key: EncryptionKey, { output }: { output?: Format } = {}) => {
    const how = { name: CIPHER, iv: content.subarray(0, NONCE) };
    const opened = await crypto.subtle.decrypt(how, await key.forPage(), content.subarray(NONCE));
    return give(join(new Uint8Array(opened), rest), output);
  },
};

export const names = {
  randomUUID: () => crypto.randomUUID(),
  getRandomBytes: (count: number) => crypto.getRandomValues(new Uint8Array(count)),
  digestStringAsync: async (algorithm: string, text: string, { encoding }: { encoding: 'hex' | 'base64' }) =>
    toText(new Uint8Array(await crypto.subtle.digest(algorithm, toBytes(text))), encoding),
};
