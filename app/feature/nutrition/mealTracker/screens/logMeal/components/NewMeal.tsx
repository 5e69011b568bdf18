import { type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import { getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { isMealFoodCalsOverLimit } from '@/common/nutrition/foods';
import { CopyMealMode, type MealFoodEntry } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { updateWorkflowState } from '@/common/workflow/actions';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { addMeal } from '@/feature/nutrition/mealTracker/actions/meal';
import { showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { MealCameraModal } from '@/feature/nutrition/mealTracker/components/camera/MealCameraModal';
import { MealItemDescriptionField } from '@/feature/nutrition/mealTracker/components/description/MealItemDescriptionField';
import { MealPhotoPreview } from '@/feature/nutrition/mealTracker/components/photo/MealPhotoPreview';
import { MealDetailsHeader } from '@/feature/nutrition/mealTracker/screens/logMeal/components/MealDetailsHeader';
import { MealDetailsTopBar } from '@/feature/nutrition/mealTracker/screens/logMeal/components/MealDetailsTopBar';
import { MealTypeTagSelect } from '@/feature/nutrition/mealTracker/screens/logMeal/components/MealTypeTagSelect';
import type { NewMealEditor } from '@/feature/nutrition/mealTracker/screens/logMeal/useNewMeal';
import {
  getMealTrackingDates,
  getMealTrackingMealType,
  getTrackedFoods,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import type { MealPhoto } from '@/feature/nutrition/mealTracker/types';
import { useDaysTitle } from '@/feature/nutrition/mealTracker/useDaysTitle';
import { Hideable } from '@/platform/hideable/Hideable';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = NewMealEditor & {
  foods?: readonly MealFoodEntry[];
  /** Shown below the description. */
  children?: ReactNode;
};

/** The form for a new meal: its photo, dates, type and description. */
export const NewMeal = ({ meal: held, change, entries, isSaving, press, foods, children }: Props) => {
  const { photo, time: mealTime, text } = held;
  const { dispatch, getState } = useStore<RootState>();
  const dates = useAppSelector(getMealTrackingDates);
  const mealTimeframe = useAppSelector(getMealTrackingMealType);
  const [isCameraOpen, setCameraOpen] = useState(false);
  const description = text.trim() || undefined;

  const openCamera = () => {
    Keyboard.dismiss();
    setCameraOpen(true);
  };
  const closeCamera = () => setCameraOpen(false);
  const changePhoto = (taken: MealPhoto) => {
    change(taken);
    closeCamera();
  };
  const log = () => {
    Keyboard.dismiss();
    // Reads the store, because the user may press "Log" right after deleting a food, before React has rendered.
    const eaten = foods ? getTrackedFoods(getState()) : [];
    if (isMealFoodCalsOverLimit(eaten)) return showCalsOverTheLimitAlert();
    const meal = { description, mealTimeframe, dates, mealTime, photo: photo?.uri, foods: eaten };
    press(() => {
      change({ foods: eaten });
      dispatch(addMeal({ ...meal, mode: CopyMealMode.add }));
    });
  };
  return (
    <View style={styles.screen}>
      <Hideable isHidden={isCameraOpen} style={styles.screen}>
        <MealDetailsHeader
          disabled={isSaving}
          entries={entries}
          isEmpty={!photo && !description && !foods?.length}
          onLog={log}
        />
        <KeyboardAvoidingContainer>
          <HideTalkingHead />
          <ScrollView contentContainerStyle={styles.meal}>
            <MealPhotoPreview imageUri={photo?.uri} onPress={openCamera} />
            <MealDetailsTopBar>
              <AnimatedLabel style={styles.text}>{useDaysTitle()}</AnimatedLabel>
              <AnimatedLabel style={styles.text}>{getFormatTimeOnly(mealTime)}</AnimatedLabel>
            </MealDetailsTopBar>
            <MealTypeTagSelect />
            <ListDivider />
            <MealItemDescriptionField description={text} setText={(next) => change({ text: next })} />
            <ListDivider />
            {children}
          </ScrollView>
          <FullScreenLoader inProgress={isSaving} />
        </KeyboardAvoidingContainer>
      </Hideable>
      <MealCameraModal
        onClose={closeCamera}
        onGetPhoto={changePhoto}
        show={isCameraOpen}
        whenLost={(taken) => updateWorkflowState({ ...held, ...taken }, entries)}
      />
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  meal: column,
  text: { fontSize: 15, color: dark },
});
