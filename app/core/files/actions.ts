import { createAction } from '@/core/store/action';

/* Download files before they are needed. Wrapped in `networkRequest`, these actions wait for a connection. */

export const downloadFileById = createAction('DOWNLOAD_FILE_BY_ID', (id: number, size = 88) => ({
  payload: { id, size },
}));
export const DOWNLOAD_FILE_BY_ID = downloadFileById.type;
export const downloadFileByUrl = createAction('DOWNLOAD_FILE_BY_URL', (url: string) => ({ payload: { url } }));
export const DOWNLOAD_FILE_BY_URL = downloadFileByUrl.type;
export const downloadImageProfile = createAction('DOWNlOAD_IMAGE_PROFILE', (userid: number) => ({
  payload: { userid },
}));
