import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { setSavedMealPhoto } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { MealCameraModal } from '@/feature/nutrition/mealTracker/components/camera/MealCameraModal';
import { MealFoodPicker } from '@/feature/nutrition/mealTracker/components/food/MealFoodPicker';
import { SavedMealsMainContent } from '@/feature/nutrition/mealTracker/screens/savedMeals/components/SavedMealsMainContent';
import { useFailedPhotoAlert } from '@/feature/nutrition/mealTracker/screens/savedMeals/components/useFailedPhotoAlert';
import { useSavedMealFoodPicker } from '@/feature/nutrition/mealTracker/screens/savedMeals/useSavedMealFoodPicker';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

const { title } = strings.mealTrackerStrings.savedMeals;

/** The screen to manage the client's favourite meals. */
export function SavedMeals() {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { open: addFood, picker } = useSavedMealFoodPicker();
  const [photographed, setPhotographed] = useState<number>();
  useFailedPhotoAlert();
  // Disables the swipe back while the food picker or the camera is open, because it would close the whole screen and lose the
  // selected foods.
  useNoSwipe(picker.visible || photographed !== undefined);

  const closeCamera = () => setPhotographed(undefined);
  const setPhoto =
    photographed === undefined ? undefined : ({ photo }: MealPhoto) => setSavedMealPhoto(photographed, photo.uri);
  const takePhoto = (photo: MealPhoto) => {
    if (setPhoto) dispatch(setPhoto(photo));
    closeCamera();
  };
  return (
    <View style={styles.screen}>
      <Hideable isHidden={photographed !== undefined} style={styles.screen}>
        <MealFoodPicker {...picker}>
          <Header
            {...buildHeaderProps({
              headerTitle: allowTotalRedesign ? capitalizeFirstLetterOfString(title) : title,
              headerLeft: <CloseButton />,
            })}
          />
          <KeyboardAvoidingContainer>
            <SavedMealsMainContent onAddFood={addFood} onOpenCamera={setPhotographed} />
          </KeyboardAvoidingContainer>
        </MealFoodPicker>
      </Hideable>
      <MealCameraModal
        onClose={closeCamera}
        onGetPhoto={takePhoto}
        show={photographed !== undefined}
        whenLost={setPhoto}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
