import { urlScheme } from '@/core/server/endpoints';
import { photoPaths } from '@/feature/progress/photos/paths';
import type { CachedSource } from '@/ui/images/ImageCache';

/** Whose photos they are, and the header that opens them. */
export type PhotoAccess = { userID: number; headers: Record<string, string> };

/** Lists show small pictures: a large one takes long to decode. */
export type PhotoSize = 'thumbnail' | 'full';

/** Gives the picture of a progress photo. */
export const buildSourceFromParts =
  ({ userID, headers }: PhotoAccess, size: PhotoSize = 'thumbnail') =>
  (photoID: number): CachedSource => ({
    uri: `${urlScheme.host}/${photoPaths.getImage}?userID=${userID}&photoID=${photoID}&size=${size}`,
    headers,
  });
