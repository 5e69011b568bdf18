/** Makes a file name from another user safe for local storage. The result can't lead to another folder and isn't too long. */
export const localFileName = (fileName: string) =>
  (fileName.split(/[\\/]/).pop() ?? '')
    .slice(-60)
    .replace(/[^\p{L}\p{M}\p{N}. _-]/gu, '_')
    .replace(/\.{2,}/g, '.');
