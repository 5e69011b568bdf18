import { StyleSheet } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { MealImagePlaceholder } from '@/feature/nutrition/mealPlanner/components/recipe/MealImagePlaceholder';
import { MealPhotoImage } from '@/feature/nutrition/mealTracker/components/meal/MealPhotoImage';
import { MealThumbnail } from '@/feature/nutrition/mealTracker/components/meal/MealThumbnail';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';

type Props = { mealGuid?: string; modifiedAt?: string; hasImage?: boolean; photoId?: number };

/** The photo of a meal over a whole page: the phone's own as long as the server hasn't got it. */
export const MealsPhotosImage = ({ mealGuid, modifiedAt, hasImage = false, photoId }: Props) => {
  const uri = useAppSelector((state) => (mealGuid ? getTempImage(state, mealGuid)?.uri : undefined));
  if (uri) return <MealThumbnail resetStyles resizeMode="contain" source={{ uri }} style={styles.page} />;
  if (!hasImage || !mealGuid || !modifiedAt) return <MealImagePlaceholder filled />;
  return (
    <MealPhotoImage
      resetStyles
      mealGuid={mealGuid}
      modifiedAt={modifiedAt}
      photoId={photoId}
      resizeMode="contain"
      size="full"
      style={styles.page}
    />
  );
};

const styles = StyleSheet.create({ page: { width: '100%', height: '100%' } });
