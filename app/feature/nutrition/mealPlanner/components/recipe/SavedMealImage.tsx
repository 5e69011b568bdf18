import type { ImageProps } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { getSavedMealPhotoUri } from '@/feature/nutrition/mealTracker/mealPhotos';
import { Image } from '@/ui/images/Image';

type Props = Omit<ImageProps, 'source' | 'defaultSource' | 'onError' | 'id'> & {
  /** The id of the meal's photo. */
  id: number;
  modified?: string;
  size?: 'thumbnail' | 'full';
};

/** The photo of a saved meal or a recipe. */
export const SavedMealImage = ({ id, modified, size = 'thumbnail', ...rest }: Props) => {
  const headers = useAppSelector(User.buildAuthHeader);
  return <Image {...rest} source={{ uri: getSavedMealPhotoUri(id, modified, size), headers }} />;
};
