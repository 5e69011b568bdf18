import { urlScheme } from '@/core/server/endpoints';
import type { PhotoAccess } from '@/feature/photos/photoSource';
import type { CachedSource } from '@/ui/image/ImageCache';

type Size = 'thumbnail' | 'full';

/** Gives the picture of a meal. A meal that was changed since may have another one. */
export const buildMealSource =
  ({ userID, headers }: PhotoAccess) =>
  (photoID: number, mealGuid: string, size: Size, modifiedAt: string): CachedSource => {
    const query = new URLSearchParams({ userID: String(userID), id: String(photoID), mealGuid, size, modifiedAt });
    return { uri: `${urlScheme.host}/mealPhoto/getImage?${query}`, headers };
  };

/** How many photos stand beside each other. */
const PHOTOS_IN_A_ROW = 4;

/** Of a day's meals, the photos to show and how many more there are. */
export const prepareMealPhotosForRender = <Meal extends { hasImage: boolean }>(meals: readonly Meal[]) => {
  const photos = meals.filter(({ hasImage }) => hasImage);
  const photosToRender = photos.slice(0, PHOTOS_IN_A_ROW);
  const placeholderNumber = photos.length - photosToRender.length;
  return { photosToRender, placeholderNumber, doPhotosFit: placeholderNumber === 0 };
};
