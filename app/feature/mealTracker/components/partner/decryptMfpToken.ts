import { decipher } from '@/feature/mealTracker/components/partner/aes128';

/** What opens a client's diary at the partner; nothing when it isn't of this key. */
export const decryptMfpToken = (enciphered: string, key: string): string | null => {
  try {
    const bytes = Uint8Array.from(atob(enciphered), (letter) => letter.charCodeAt(0));
    const text = decipher(bytes, new TextEncoder().encode(key));
    return new TextDecoder('utf-8', { fatal: true }).decode(text) || null;
  } catch {
    return null;
  }
};
