import { createAction } from '@/core/store/action';

/* Files to fetch ahead of their use. Wrapped in `networkRequest` they wait for the connection. */

export const downloadFileById = createAction('DOWNLOAD_FILE_BY_ID', (id: number, size = 88) => ({
  payload: { id, size },
}));
export const DOWNLOAD_FILE_BY_ID = downloadFileById.type;
export const downloadFileByUrl = createAction('DOWNLOAD_FILE_BY_URL', (url: string) => ({ payload: { url } }));
export const DOWNLOAD_FILE_BY_URL = downloadFileByUrl.type;
export const downloadImageProfile = createAction('DOWNlOAD_IMAGE_PROFILE', (userid: number) => ({
  payload: { userid },
}));
