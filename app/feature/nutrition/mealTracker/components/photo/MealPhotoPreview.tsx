/*
 * Chooses between the two states of a meal's photo: a button to add one, or the photo with a
 * button to replace it. Both buttons call the same `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { AddPhotoButton } from '@/feature/nutrition/mealTracker/components/photo/AddPhotoButton';
import { BackgroundBlurImage } from '@/feature/nutrition/mealTracker/components/photo/BackgroundBlurImage';
import { MealImageChangeButton } from '@/feature/nutrition/mealTracker/components/photo/MealImageChangeButton';
import { FOOD_DETAILS_IMAGE_SIZE } from '@/feature/nutrition/mealTracker/sizes';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  /** The address of the photo, on the phone or on the server. */
  imageUri?: string;
  /** Opens the camera. */
  onPress: () => void;
};

/** The photo of a new meal or recipe. */
export const MealPhotoPreview = ({ imageUri, onPress }: Props) => {
  // Read before the early return, because hooks must run on each render. The headers go along with
  // each address, since the photo may be on the server.
  const headers = useAppSelector(User.buildAuthHeader);
  if (!imageUri) return <AddPhotoButton onPress={onPress} />;
  return (
    <View style={styles.area} testID={getTestID(TEST_ID.MEAL_TRACKER.MEAL_PHOTO_PREVIEW)}>
      <BackgroundBlurImage source={{ uri: imageUri, headers }} />
      <MealImageChangeButton onPress={onPress} />
    </View>
  );
};

/**
 * The fixed height gives the `flex: 1` row inside its size.
 */
const styles = StyleSheet.create({ area: { height: FOOD_DETAILS_IMAGE_SIZE } });
