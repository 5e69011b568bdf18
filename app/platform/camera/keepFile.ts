import type { LocalFile } from './types';

/** What the phone's camera and library hand over is a file of the app already. */
export const keepFile = async (uri: string, _extension: string): Promise<LocalFile> => ({
  path: decodeURI(uri.replace(/^file:\/\//, '')),
  uri,
});
