/*
 * Picks what fills a page of the carousel: the temporary image from the store first, then a
 * placeholder if there is nothing to load, and otherwise the full-size photo.
 */
import { StyleSheet } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { MealImagePlaceholder } from '@/feature/nutrition/mealPlanner/components/recipe/MealImagePlaceholder';
import { MealPhotoImage } from '@/feature/nutrition/mealTracker/components/meal/MealPhotoImage';
import { MealThumbnail } from '@/feature/nutrition/mealTracker/components/meal/MealThumbnail';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';

type Props = { mealGuid?: string; modifiedAt?: string; hasImage?: boolean; photoId?: number };

/** The photo of a meal on the full screen. Shows the local copy until the upload is done. */
export const MealsPhotosImage = ({ mealGuid, modifiedAt, hasImage = false, photoId }: Props) => {
  // The hook runs on each render, even without a meal id, so the check for the id sits inside the
  // selector.
  const uri = useAppSelector((state) => (mealGuid ? getTempImage(state, mealGuid)?.uri : undefined));
  if (uri) return <MealThumbnail resetStyles resizeMode="contain" source={{ uri }} style={styles.page} />;
  // Comes after the local copy on purpose: a fresh photo shows even while `hasImage` is still
  // false. Past this line both strings are known to be set.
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
