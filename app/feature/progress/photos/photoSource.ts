import { urlScheme } from '@/core/server/endpoints';
import { photoPaths } from '@/feature/progress/photos/paths';
import type { CachedSource } from '@/ui/images/ImageCache';

/** The owner of the photos, and the headers that authorise the download. */
export type PhotoAccess = { userID: number; headers: Record<string, string> };

/** Lists use thumbnails, because large pictures take long to decode. */
export type PhotoSize = 'thumbnail' | 'full';

/**
 * Returns a function that builds the source of a progress photo: the address from which an image loads it, with the headers.
 */
export const buildSourceFromParts =
  ({ userID, headers }: PhotoAccess, size: PhotoSize = 'thumbnail') =>
  (photoID: number): CachedSource => ({
    uri: `${urlScheme.host}/${photoPaths.getImage}?userID=${userID}&photoID=${photoID}&size=${size}`,
    headers,
  });
