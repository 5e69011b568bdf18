import { cbc } from '@noble/ciphers/aes.js';

/** What opens a client's diary at the partner; nothing when it isn't of this key. */
export const decryptMfpToken = (enciphered: string, key: string): string | null => {
  try {
    const bytes = Uint8Array.from(atob(enciphered), (letter) => letter.charCodeAt(0));
    // The partner's server begins each chain of blocks with zeros.
    const text = cbc(new TextEncoder().encode(key), new Uint8Array(16)).decrypt(bytes);
    return new TextDecoder('utf-8', { fatal: true }).decode(text) || null;
  } catch {
    return null;
  }
};
