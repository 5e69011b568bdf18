/*
 * Fills its parent with one of two image sources for the same meal: a temporary image in the store
 * wins, and otherwise `MealPhotoImage` gets the meal's ids at thumbnail size.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { MealPhotoImage } from '@/feature/nutrition/mealTracker/components/meal/MealPhotoImage';
import { MealThumbnail } from '@/feature/nutrition/mealTracker/components/meal/MealThumbnail';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';

type Props = { mealGuid: string; photoId?: number; modifiedAt?: string };

/** The photo of a meal in a list. Shows the local copy until the upload is done. */
export const MealsListPhoto = ({ mealGuid, photoId, modifiedAt }: Props) => {
  // The optional chaining gives undefined when the store has no temporary image, which leads to
  // the second return.
  const uri = useAppSelector((state) => getTempImage(state, mealGuid)?.uri);
  if (uri) return <MealThumbnail resetStyles source={{ uri }} style={styles.photo} />;
  return (
    <MealPhotoImage
      resetStyles
      mealGuid={mealGuid}
      modifiedAt={modifiedAt}
      photoId={photoId}
      size="thumbnail"
      style={styles.photo}
    />
  );
};

/**
 * Both branches share this style, so the grey background and the size stay the same when the
 * source changes.
 */
const styles = StyleSheet.create({
  photo: { width: '100%', height: '100%', backgroundColor: colorTable.colors.lightGray4 },
});
