import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useLinkOnBlack } from '@/feature/nutrition/mealTracker/screens/addMeal/components/useLinkOnBlack';
import { ImageButton } from '@/ui/buttons/ImageButton';
import type { GuideName } from '@/ui/guide/types/guide';
import { useGuide } from '@/ui/guide/useGuide';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type MealTabItemProps = {
  isSelected: boolean;
  label: string;
  onPress: () => void;
  icon: ImageSourcePropType;
  activeIcon: ImageSourcePropType;
  testID?: string;
  /** The hint that points at the tab until the user has seen it. */
  guide?: GuideName;
};

/** A tab of the screen to add a meal. Only its icon can be pressed. */
export const MealTabItem = ({ isSelected, label, onPress, icon, activeIcon, testID, guide }: MealTabItemProps) => {
  const activeColor = useLinkOnBlack();
  const color = isSelected ? activeColor : grayAluminium;
  const tab = useGuide(guide);
  return (
    <View ref={tab} collapsable={false} style={styles.item}>
      <ImageButton
        accessibilityLabel={label}
        accessibilityRole="tab"
        aria-selected={isSelected}
        hitSlop={{ left: 16, right: 16 }}
        icon={isSelected ? activeIcon : icon}
        onPress={onPress}
        style={[styles.icon, { tintColor: color }]}
        testID={testID}
      />
      <AnimatedLabel numberOfLines={1} style={[styles.label, { color }]}>
        {label}
      </AnimatedLabel>
    </View>
  );
};

const { grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  // Five tabs must fit on the narrowest phones.
  item: { flexBasis: 75, flexShrink: 1, alignItems: 'center' },
  icon: { width: 24, height: 24, marginVertical: 6, resizeMode: 'contain' },
  label: { fontSize: 11 },
});
