import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { createServingStyle } from '@/feature/nutrition/mealTracker/components/serving/createServingStyle';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props<Value> = {
  selectedServing: string;
  data: readonly { label: string; value: Value }[];
  onServingSelect: (value: Value) => void;
  large?: boolean;
  disabled?: boolean;
};

const { mealFoodDetails, servingPicker } = strings.mealTrackerStrings;

/** Shows the unit of a food. A press opens a menu with the other units. */
export const ServingNameSelector = <Value,>({
  selectedServing,
  data,
  onServingSelect,
  large = false,
  disabled = false,
}: Props<Value>) => {
  const { styles } = useTheme(createServingStyle);
  const showActionSheetWithOptions = useActionSheet();
  const options = data.map(({ label, value }) => ({ option: label, action: () => onServingSelect(value) }));
  return (
    <Touchable
      accessibilityLabel={`${mealFoodDetails.servingSizeTitle}: ${selectedServing}`}
      disabled={disabled}
      hitSlop={8}
      onPress={buildActionSheet(
        [...options, { option: strings.moreMenu.cancel }],
        showActionSheetWithOptions,
        servingPicker.title,
        selectedServing,
      )}
      style={[large ? styles.largeBubble : styles.bubble, { paddingHorizontal: 12 }, disabled && styles.disabled]}
      testID={getTestID(TEST_ID.SERVING_PICKER.MENU_TRIGGER)}
    >
      <AnimatedLabel
        numberOfLines={1}
        style={large ? styles.largeText : styles.text}
        testID={getTestID(TEST_ID.SERVING_SELECTOR.SIZE)}
      >
        {selectedServing}
      </AnimatedLabel>
    </Touchable>
  );
};
