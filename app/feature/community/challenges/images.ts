import { urlScheme } from '@/core/server/endpoints';

/** The picture of a challenge, by its file. */
export const getImageSource = (fileID: number) => ({ uri: `${urlScheme.host}/file/getFile?id=${fileID}` });
