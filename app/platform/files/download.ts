import { files } from './files';

/** Puts a copy of a file among the browser's downloads. */
export const download = async (path: string, name: string) => {
  const link = document.createElement('a');
  link.href = await files.uri(path);
  link.download = name;
  link.click();
};
