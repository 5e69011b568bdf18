/*
 * Checks the decryption against Node's own AES, with tokens that must survive and inputs that must
 * give `null`.
 */
import { createCipheriv } from 'node:crypto';
import { decryptMfpToken } from '@/feature/nutrition/mealTracker/components/partner/decryptMfpToken';

const KEY = 'a1B2c3D4e5F6g7H8';
const encipher = (content: string | Buffer, key = KEY) => {
  const cipher = createCipheriv('aes-128-cbc', key, Buffer.alloc(16));
  return Buffer.concat([cipher.update(content), cipher.final()]).toString('base64');
};

test("decrypts the server's tokens of any length", () => {
  // The second token fills one block of 16 bytes exactly, so the padding adds a whole block and 32
  // bytes are encrypted.
  for (const token of ['t', 'exactly16letters', 'Zwölf Bücher über Äpfel 🍎', 'x'.repeat(500)]) {
    expect(decryptMfpToken(encipher(token), KEY)).toBe(token);
  }
});

// The cut token has 20 Base64 letters, which are 15 bytes and thus not a whole block.
test.each([
  ['a token with another key', encipher('a token', 'h8G7f6E5d4C3b2A1')],
  ['invalid Base64', '%%%'],
  ['an incomplete token', encipher('a longer token that is cut').slice(0, 20)],
  ['nothing', encipher('')],
  ['bytes that aren’t valid text', encipher(Buffer.from([0xff, 0xfe, 0xc0]))],
  ['an empty text', ''],
])('returns `null` for %s', (_, enciphered) => {
  expect(decryptMfpToken(enciphered, KEY)).toBeNull();
});
