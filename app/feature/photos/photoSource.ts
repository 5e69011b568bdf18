import { urlScheme } from '@/core/server/endpoints';
import type { CachedSource } from '@/ui/image/ImageCache';

/** Whose photos they are, and the header that opens them. */
export type PhotoAccess = { userID: number; headers: Record<string, string> };

/** Gives the small picture of a progress photo. */
export const buildSourceFromParts =
  ({ userID, headers }: PhotoAccess) =>
  (photoID: number): CachedSource => ({
    uri: `${urlScheme.host}/photos/getImage?userID=${userID}&photoID=${photoID}&size=thumbnail`,
    headers,
  });
