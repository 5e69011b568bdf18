import { memo } from 'react';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { MealThumbnail, type MealThumbnailProps } from '@/feature/nutrition/mealTracker/components/meal/MealThumbnail';
import { getMealUri } from '@/feature/nutrition/mealTracker/mealPhotos';

type Props = Omit<MealThumbnailProps, 'source'> & {
  mealGuid: string;
  /** The id of the day's photos. If missing, there are none. */
  photoId?: number;
  modifiedAt?: string;
  size?: 'thumbnail' | 'full';
};

/** The photo of a logged meal. */
export const MealPhotoImage = memo(({ mealGuid, photoId, modifiedAt, size = 'full', ...rest }: Props) => {
  const headers = useAppSelector(User.buildAuthHeader);
  if (!photoId) return null;
  return <MealThumbnail {...rest} source={{ uri: getMealUri(photoId, mealGuid, size, modifiedAt), headers }} />;
});
