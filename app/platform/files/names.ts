import { CryptoDigestAlgorithm, digestStringAsync, randomUUID } from 'expo-crypto';

/* Names for files that no other file has. */

/** The same for the same text, in lower-case hexadecimal digits. */
export const sha1 = (text: string) => digestStringAsync(CryptoDigestAlgorithm.SHA1, text);
export { randomUUID };
