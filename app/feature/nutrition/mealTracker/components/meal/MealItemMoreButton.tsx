/*
 * Renders the small icon button for a meal's actions and leaves what happens on a press to the
 * parent.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';

type Props = {
  onPress: () => void;
  /** Names the meal, for screen readers. */
  accessibilityLabel: string;
  testID?: string;
};

/** The button that opens the menu of a meal. */
export const MealItemMoreButton = ({ onPress, accessibilityLabel, testID }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // The icon measures just 20 by 20, so `hitSlop` extends the area that reacts to touch without
  // taking up more room in the layout.
  return (
    <ImageButton
      accessibilityLabel={accessibilityLabel}
      hitSlop={{ top: 12, bottom: 12, left: 16, right: 16 }}
      icon={buttonIcons.more}
      onPress={onPress}
      style={[styles.icon, allowTotalRedesign && styles.redesigned]}
      testID={testID}
    />
  );
};

const { black, gray } = colorTable.colors;

/**
 * `redesigned` comes later in the style array and replaces only the tint, so size and quarter turn
 * apply to both designs.
 */
const styles = StyleSheet.create({
  icon: { width: 20, height: 20, tintColor: gray, transform: [{ rotate: '90deg' }] },
  redesigned: { tintColor: black },
});
