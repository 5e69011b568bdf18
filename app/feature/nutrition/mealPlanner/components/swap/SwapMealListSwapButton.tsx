import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { swapButton, swapButtonOf } = strings.mealPlannerStrings.swapMeal;

/** The button behind a row of the list, visible after a swipe. */
export const SwapMealListSwapButton = ({ mealName, onPress }: { mealName: string; onPress: () => void }) => (
  <Touchable
    accessibilityLabel={swapButtonOf(mealName)}
    onPress={onPress}
    style={styles.button}
    testID={getTestID(TEST_ID.MEAL_PLANNER.SWAP_IN_LIST_SWIPE)}
  >
    <AnimatedLabel style={styles.text}>{swapButton.toUpperCase()}</AnimatedLabel>
  </Touchable>
);

const { blue2, white } = colorTable.colors;

const styles = StyleSheet.create({
  button: { justifyContent: 'center', paddingHorizontal: 24, backgroundColor: blue2 },
  text: { fontSize: 17, fontWeight: '500', color: white },
});
