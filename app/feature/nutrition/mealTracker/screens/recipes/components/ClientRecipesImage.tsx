/*
 * Chooses what to draw as a recipe's photo: the local copy, a blank image or the uploaded photo,
 * in this order. The choice depends on the temporary image and the upload progress in the store,
 * and on the recipe's `media`. The progress is drawn around whichever is chosen.
 */
import { StyleSheet } from 'react-native';
import type { MealMedia } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { SavedMealImage } from '@/feature/nutrition/mealPlanner/components/recipe/SavedMealImage';
import { MealImageBlank } from '@/feature/nutrition/mealTracker/components/meal/MealImageBlank';
import { MealImageProgress } from '@/feature/nutrition/mealTracker/components/meal/MealImageProgress';
import { MealItemImageWrapper } from '@/feature/nutrition/mealTracker/components/meal/MealItemImageWrapper';
import { MealThumbnail } from '@/feature/nutrition/mealTracker/components/meal/MealThumbnail';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';
import { getSavedMealPhotoUploadProgress } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

type Props = { mealId: number; media?: MealMedia };

/** The photo of a recipe. Shows the local copy until the upload is done. */
export const ClientRecipesImage = ({ mealId, media }: Props) => {
  // Selects the text and not the image object, so a new object with the same `uri` causes no
  // render.
  const uri = useAppSelector((state) => getTempImage(state, mealId)?.uri);
  const progress = useAppSelector((state) => getSavedMealPhotoUploadProgress(state, mealId));
  const drawPhoto = () => {
    if (uri) return <MealThumbnail resetStyles source={{ uri }} style={styles.photo} />;
    // Compares with `null`, because a progress of 0 also means that the upload is running and the
    // stored photo can't be shown yet.
    if (media?.id === undefined || progress !== null) return <MealImageBlank resetStyles style={styles.photo} />;
    return <SavedMealImage id={media.id} modified={media.modified} size="thumbnail" style={styles.photo} />;
  };
  return (
    <MealItemImageWrapper>
      <MealImageProgress progress={progress}>{drawPhoto()}</MealImageProgress>
    </MealItemImageWrapper>
  );
};

const styles = StyleSheet.create({ photo: { width: '100%', height: '100%' } });
