import { cbc } from '@noble/ciphers/aes.js';

/**
 * Decrypts the access token for a client's diary in the connected food diary app. Returns `null` if it can't be decrypted with
 * this key.
 */
export const decryptMfpToken = (enciphered: string, key: string): string | null => {
  try {
    const bytes = Uint8Array.from(atob(enciphered), (letter) => letter.charCodeAt(0));
    // The initialization vector has only zeros, because the diary app's company encrypts the token in the same way.
    const text = cbc(new TextEncoder().encode(key), new Uint8Array(16)).decrypt(bytes);
    return new TextDecoder('utf-8', { fatal: true }).decode(text) || null;
  } catch {
    return null;
  }
};
