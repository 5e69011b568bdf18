import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { createServingStyle } from '@/feature/nutrition/mealTracker/components/serving/createServingStyle';
import { Touchable } from '@/ui/buttons/Touchable';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { serving: string; onChange: (serving: string) => void };

const { customServingSizePlaceholder, customServingSizePrompt } = strings.mealTrackerStrings.customFood;

/** A custom name for the serving, such as "slice". */
export const ServingSizeCustomName = ({ serving, onChange }: Props) => {
  const { styles } = useTheme(createServingStyle);
  const { title, subtitle, placeholder } = customServingSizePrompt;
  const ask = () =>
    alertPrompt.prompt(
      title,
      subtitle,
      [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: strings.dialogs.save, onPress: (name) => onChange(name.trim()), disableAble: true },
      ],
      { placeholder, defaultValue: serving, validator: (name) => name.trim() !== '' },
    );
  return (
    <Touchable
      accessibilityLabel={`${title}: ${serving}`}
      hitSlop={8}
      onPress={ask}
      style={[styles.bubble, { paddingHorizontal: 12 }]}
      testID={getTestID(TEST_ID.MEAL_TRACKER.CUSTOM_FOOD_SERVING_NAME_ALERT_TRIGGER)}
    >
      <AnimatedLabel numberOfLines={1} style={[styles.text, !serving && styles.disabled]}>
        {serving || customServingSizePlaceholder}
      </AnimatedLabel>
    </Touchable>
  );
};
