/** Links with these schemes can run code in the app or read files on the device. */
const UNSAFE = /^(javascript|data|file|blob|vbscript|content|about|intent|filesystem|view-source):/i;

/**
 * True if the app may open a link from outside: web pages and links of other apps are allowed, links that could run code
 * aren't.
 */
export const isSafeLink = (link: string) => {
  // Browsers ignore spaces and control characters before and within the scheme, so remove them first.
  const plain = [...link].filter((letter) => letter > ' ').join('');
  return /^[a-z][\w+.-]*:/i.test(plain) && !UNSAFE.test(plain);
};
