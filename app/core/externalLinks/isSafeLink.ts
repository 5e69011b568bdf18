/** Schemes whose links run as part of whoever opens them, or read what the device keeps. */
const UNSAFE = /^(javascript|data|file|blob|vbscript|content|about|intent|filesystem|view-source):/i;

/** May the app follow a link that came from outside? Web pages and the links of other apps, and nothing that runs as the app. */
export const isSafeLink = (link: string) => {
  // Browsers read a scheme without the blanks and control characters in and before it.
  const plain = [...link].filter((letter) => letter > ' ').join('');
  return /^[a-z][\w+.-]*:/i.test(plain) && !UNSAFE.test(plain);
};
