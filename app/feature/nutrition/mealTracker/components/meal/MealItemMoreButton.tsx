import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';

type Props = {
  onPress: () => void;
  /** Says of which meal the options are. */
  accessibilityLabel: string;
  testID?: string;
};

/** Opens what can be done with a meal. */
export const MealItemMoreButton = ({ onPress, accessibilityLabel, testID }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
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

const styles = StyleSheet.create({
  icon: { width: 20, height: 20, tintColor: gray, transform: [{ rotate: '90deg' }] },
  redesigned: { tintColor: black },
});
