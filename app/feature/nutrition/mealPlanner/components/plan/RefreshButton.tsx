import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';

type Props = { onPress: () => void; accessibilityLabel: string };

/** The button that replaces a meal. */
export const RefreshButton = ({ onPress, accessibilityLabel }: Props) => (
  <Touchable
    accessibilityLabel={accessibilityLabel}
    hitSlop={8}
    onPress={onPress}
    style={styles.button}
    testID={getTestID(TEST_ID.MEAL_PLANNER.REFRESH_BUTTON)}
  >
    <Image source={mealPlannerImages.refresh} style={[styles.icon, { tintColor: getMarkColor(useTheme()) }]} />
  </Touchable>
);

const { lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: lightGray,
    backgroundColor: white,
  },
  icon: { width: 18, height: 18 },
});
