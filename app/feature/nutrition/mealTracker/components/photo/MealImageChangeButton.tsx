/*
 * Floats a round button with an icon above the lower right corner of its parent, and passes
 * presses on. It shows no text, so the accessibility label is what a screen reader can read out.
 */
import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

/** The button on a photo that lets the user replace the photo. */
export const MealImageChangeButton = ({ onPress }: { onPress: () => void }) => {
  // Replaces the color of the icon file with the theme's link color.
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <Touchable
      accessibilityLabel={strings.mealTrackerStrings.mealDetails.changePhoto}
      onPress={onPress}
      style={styles.button}
      testID={getTestID(TEST_ID.MEAL_TRACKER.MEAL_IMAGE_CHANGE_BUTTON)}
    >
      <Image resizeMode="contain" source={mealTrackerImages.changePhoto} style={[styles.icon, { tintColor }]} />
    </Touchable>
  );
};

/**
 * The distances count from the edges of the parent, so the parent must be as large as the photo.
 * The radius is half of the side of 50, which makes the square a circle.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 16,
    bottom: 16,
    alignItems: 'center',
    justifyContent: 'center',
    width: 50,
    height: 50,
    borderRadius: 25,
    backgroundColor: colorTable.colors.white,
  },
  icon: { width: 28, height: 26 },
});
