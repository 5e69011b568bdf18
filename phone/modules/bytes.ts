type Encoding = 'base64' | 'hex' | 'utf8';

export const toBytes = (text: string, encoding: Encoding = 'utf8'): Uint8Array<ArrayBuffer> => {
  if (encoding === 'utf8') return new TextEncoder().encode(text);
  if (encoding === 'hex') return Uint8Array.from(text.match(/../g) ?? [], (digits) => Number.parseInt(digits, 16));
  return Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
};

/** `String.fromCharCode` can't take more values at once. */
const PIECE = 8192;
export const toText = (bytes: Uint8Array, encoding: Encoding = 'utf8') => {
  if (encoding === 'utf8') return new TextDecoder().decode(bytes);
  if (encoding === 'hex') return [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');
  let text = '';
  for (let start = 0; start < bytes.length; start += PIECE)
    text += String.fromCharCode(...bytes.subarray(start, start + PIECE));
  return btoa(text);
};
