/*
 * Deciphers AES-128 in CBC mode. Neither the phones' JavaScript engine nor the installed libraries do that on every target;
 * for anything that the app enciphers itself, there is `platform/secrets`.
 */

const BLOCK = 16;
const ROUNDS = 10;

/** Multiplies two bytes as polynomials, as AES counts. */
const multiply = (one: number, other: number) => {
  let product = 0;
  for (let factor = one, rest = other; rest; rest >>= 1) {
    if (rest & 1) product ^= factor;
    factor = (factor << 1) ^ (factor & 0x80 ? 0x11b : 0);
  }
  return product;
};

/** What each byte is replaced with: its inverse, mixed with turned copies of itself. */
const buildSubstitutes = () => {
  const substitutes = new Uint8Array(256).fill(0x63, 0, 1);
  // 3 generates all bytes but 0, and 0xf6 is its inverse.
  for (let byte = 3, inverse = 0xf6, left = 255; left; left--) {
    const turned = [0, 1, 2, 3, 4].map((by) => (inverse << by) | (inverse >> (8 - by)));
    substitutes[byte] = turned.reduce((sum, part) => sum ^ part, 0x63);
    byte = multiply(byte, 3);
    inverse = multiply(inverse, 0xf6);
  }
  return substitutes;
};

const expandKey = (key: Uint8Array, substitutes: Uint8Array) => {
  const expanded = new Uint8Array(BLOCK * (ROUNDS + 1));
  expanded.set(key);
  for (let at = BLOCK, constant = 1; at < expanded.length; at += 4) {
    let word = [...expanded.subarray(at - 4, at)];
    if (at % BLOCK === 0) {
      word = [word[1], word[2], word[3], word[0]].map((byte) => substitutes[byte]);
      word[0] ^= constant;
      constant = multiply(constant, 2);
    }
    for (const [index, byte] of word.entries()) expanded[at + index] = expanded[at + index - BLOCK] ^ byte;
  }
  return expanded;
};

/** The first block is mixed with zeros, every other one with the block before it. Throws when the key isn't the right one. */
export const decipher = (content: Uint8Array, key: Uint8Array) => {
  if (key.length !== BLOCK || !content.length || content.length % BLOCK) throw new Error('No text of this cipher');
  const substitutes = buildSubstitutes();
  const originals = new Uint8Array(256);
  for (const [byte, substitute] of substitutes.entries()) originals[substitute] = byte;
  const keys = expandKey(key, substitutes);

  const mixWithKey = (block: Uint8Array, round: number) => block.map((byte, at) => byte ^ keys[round * BLOCK + at]);
  // A block is a square of four columns. Row by row it has been turned, and column by column mixed.
  const turnBack = (block: Uint8Array) => block.map((_, at) => originals[block[(at + BLOCK - 4 * (at % 4)) % BLOCK]]);
  const unmix = (block: Uint8Array) =>
    block.map((_, at) =>
      [14, 11, 13, 9].reduce((sum, factor, by) => sum ^ multiply(block[at - (at % 4) + ((at + by) % 4)], factor), 0),
    );

  const plain = new Uint8Array(content.length);
  for (let start = 0; start < content.length; start += BLOCK) {
    let block = mixWithKey(content.subarray(start, start + BLOCK), ROUNDS);
    for (let round = ROUNDS - 1; round > 0; round--) block = unmix(mixWithKey(turnBack(block), round));
    block = mixWithKey(turnBack(block), 0);
    plain.set(start ? block.map((byte, at) => byte ^ content[start - BLOCK + at]) : block, start);
  }

  // The last block is filled up with bytes that say how many they are.
  const filling = plain[plain.length - 1];
  const end = plain.length - filling;
  if (filling < 1 || filling > BLOCK || plain.subarray(end).some((byte) => byte !== filling))
    throw new Error('Wrong key');
  return plain.subarray(0, end);
};
