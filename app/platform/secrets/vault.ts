import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';

const KEY = 'quillmoor.vault';
/** The number of characters before the content. They contain the nonce: twelve bytes that are different each time. */
const NONCE = 16;
const readable = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

let loaded: Promise<AESEncryptionKey> | undefined;

const loadKey = async () => {
  const stored = await SecureStore.getItemAsync(KEY, readable);
  if (stored) return AESEncryptionKey.import(stored, 'base64');
  const made = await AESEncryptionKey.generate();
  await SecureStore.setItemAsync(KEY, await made.encoded('base64'), readable);
  return made;
};

const key = () => {
  loaded ??= loadKey().catch((error) => {
    loaded = undefined;
    throw error;
  });
  return loaded;
};

/**
 * Encrypts texts. The phone's protected storage only takes small values, so it holds the key, and the encrypted texts are in
 * the normal storage.
 */
export const vault = {
  /** Loads or creates the key ahead of time, so that a sign-in doesn't wait for it. */
  prepare: () => void key().catch(() => undefined),
  async seal(text: string): Promise<string> {
    const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await key());
    return sealed.combined('base64');
  },
  async open(sealed: string): Promise<string> {
    // Android accepts the combined data only as bytes, so pass the two parts.
    const parts = AESSealedData.fromParts(sealed.slice(0, NONCE), sealed.slice(NONCE));
    const bytes = await aesDecryptAsync(parts, await key());
    // Calculate the length of the text, because Android 8 and 9 leave empty bytes after it.
    const length = parts.combinedSize - parts.ivSize - parts.tagSize;
    return new TextDecoder().decode(bytes.subarray(0, length));
  },
};
