import { CryptoDigestAlgorithm, digestStringAsync, randomUUID } from 'expo-crypto';

/* Functions that create unique file names. */

/** The SHA-1 hash of a text, in lower-case hexadecimal digits. */
export const sha1 = (text: string) => digestStringAsync(CryptoDigestAlgorithm.SHA1, text);
export { randomUUID };
