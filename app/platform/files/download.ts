import { files } from './files';

/** Saves a copy of a file to the browser's downloads. */
export const download = async (path: string, name: string) => {
  const link = document.createElement('a');
  link.href = await files.uri(path);
  link.download = name;
  link.click();
};
