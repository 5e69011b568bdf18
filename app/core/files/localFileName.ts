/**
 * A name under which the device can keep a file that another user has named: it may neither lead to another folder nor be
 * longer than a file system takes.
 */
export const localFileName = (fileName: string) =>
  (fileName.split(/[\\/]/).pop() ?? '')
    .slice(-60)
    .replace(/[^\p{L}\p{M}\p{N}. _-]/gu, '_')
    .replace(/\.{2,}/g, '.');
