/*
 * Draws a full-width area with an icon and a label in place of a missing photo, and leaves the
 * reaction to a press to its parent.
 */
import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { FOOD_DETAILS_IMAGE_SIZE } from '@/feature/nutrition/mealTracker/sizes';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shown instead of the photo if a new meal has none yet. */
export const AddPhotoButton = ({ onPress }: { onPress: () => void }) => {
  // The icon and the label share this color. `tintColor` paints over the opaque pixels of the
  // image, so one image file fits each theme.
  const color = getButtonLinkTextColor(useTheme());
  return (
    <Touchable onPress={onPress} style={styles.area} testID={getTestID(TEST_ID.MEAL_TRACKER.ADD_PHOTO_BUTTON)}>
      <Image source={mealTrackerImages.addBig} style={[styles.icon, { tintColor: color }]} />
      <AnimatedLabel style={[styles.text, { color }]}>{strings.mealTrackerStrings.mealDetails.addPhoto}</AnimatedLabel>
    </Touchable>
  );
};

/**
 * The height is the constant that the photo uses too, so the content below doesn't move when a
 * photo replaces the button.
 */
const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: FOOD_DETAILS_IMAGE_SIZE,
    backgroundColor: colorTable.colors.dashboardBg,
  },
  icon: { width: 64, height: 64 },
  text: { fontSize: 15 },
});
