import { SharedObject } from './anything';
import { host, isIOS } from './host';
import { takeText } from './storage';

/* What the systems' own cryptography does. Each half of it takes what its own code takes, which isn't the same on both. */

type Input = Uint8Array | string;
type Format = 'bytes' | 'base64';

const isBytes = (input: unknown): input is Uint8Array => input instanceof Uint8Array;
const takeBytes = (input: Input) => (isBytes(input) ? input : host.toBytes(takeText(input), 'base64'));
/** The app gets bytes of its own world. */
const give = (bytes: Uint8Array, format: Format = 'bytes') =>
  format === 'bytes' ? new Uint8Array(bytes) : host.toText(bytes, format);

/** Bytes of the sealed text's beginning, which make it another one each time, and of its end, which prove it. */
const [NONCE, TAG] = [12, 16];
const CIPHER = 'aes-256-gcm';

class EncryptionKey extends SharedObject {
  constructor(public content: Uint8Array) {
    super();
    if (content.length !== 32) throw new Error(`Invalid key length: ${content.length}`);
  }
  static generate = async () => new EncryptionKey(host.crypto.randomBytes(32));
  static import = async (input: Input, encoding?: 'base64' | 'hex') => {
    if (isBytes(input)) return new EncryptionKey(input);
    if (!encoding) throw new Error("'encoding' argument must be provided for string input");
    return new EncryptionKey(host.toBytes(takeText(input), encoding));
  };
  encoded = async (encoding: 'base64' | 'hex') => host.toText(this.content, encoding);
}

class SealedData extends SharedObject {
  constructor(public content: Uint8Array) {
    super();
    if (content.length < NONCE + TAG) throw new Error('Invalid SealedData config');
  }
  static fromParts = (nonce: Input, rest: Input) => new SealedData(host.join(takeBytes(nonce), takeBytes(rest)));
  static fromCombined = (combined: Input) => {
    if (!isIOS && !isBytes(combined)) throw new TypeError(`Cannot convert ${typeof combined} to bytes`);
    return new SealedData(takeBytes(combined));
  };
  combined = async (format?: Format) => give(this.content, format);
  ivSize = NONCE;
  tagSize = TAG;
  get combinedSize() {
    return this.content.length;
  }
}

/** Android 8 and 9 leave as many bytes behind an opened text as its end took. */
const rest = new Uint8Array(isIOS ? 0 : TAG);

export const sealing = {
  EncryptionKey,
  SealedData,
  encryptAsync: async (input: Input, key: EncryptionKey) => {
    const nonce = host.crypto.randomBytes(NONCE);
    const cipher = host.crypto.createCipheriv(CIPHER, key.content, nonce);
    return new SealedData(host.join(nonce, cipher.update(takeBytes(input)), cipher.final(), cipher.getAuthTag()));
  },
  decryptAsync: async ({ content }: SealedData, key: EncryptionKey, { output }: { output?: Format } = {}) => {
    const cipher = host.crypto.createDecipheriv(CIPHER, key.content, content.subarray(0, NONCE));
    cipher.setAuthTag(content.subarray(-TAG));
    return give(host.join(cipher.update(content.subarray(NONCE, -TAG)), cipher.final(), rest), output);
  },
};

export const names = {
  randomUUID: () => host.crypto.randomUUID(),
  digestStringAsync: async (algorithm: string, text: string, { encoding }: { encoding: 'hex' | 'base64' }) =>
    host.crypto.createHash(algorithm.replace('-', '')).update(text).digest(encoding),
};
