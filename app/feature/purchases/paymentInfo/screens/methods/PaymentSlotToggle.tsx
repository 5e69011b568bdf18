import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListDivider } from '@/ui/list/ListDivider';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P, Sp } from '@/ui/text/Typography';

type Props = {
  title: string;
  description: string;
  onPress: () => void;
  isSelected: boolean;
  /** Whether the check box can't be cleared once it is selected. The user selects it for another payment method instead. */
  isKept?: boolean;
};

/** A check box for something that a payment method pays for. */
export const PaymentSlotToggle = ({ title, description, onPress, isSelected, isKept = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const tintColor = getMarkColor(useTheme());
  const isLocked = isKept && isSelected;
  const [Title, Description] = allowTotalRedesign ? [P, Sp] : [AnimatedLabel, AnimatedLabel];
  return (
    <>
      <Touchable
        accessibilityLabel={`${title}. ${description}`}
        accessibilityRole="checkbox"
        aria-checked={isSelected}
        disabled={isLocked}
        onPress={onPress}
        style={styles.row}
      >
        <View style={styles.texts}>
          <Title style={styles.title}>{title}</Title>
          <Description style={styles.description}>{description}</Description>
        </View>
        <Image
          source={isSelected ? buttonIcons.checkFilled : buttonIcons.checkCircleUnchecked}
          style={[styles.icon, { tintColor }, isLocked && styles.locked]}
        />
      </Touchable>
      <ListDivider />
    </>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 12 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 16, color: dark },
  description: { fontSize: 13, color: gray3 },
  icon: { width: 24, height: 24 },
  // Uses opacity, because a lighter colour of the theme may be invisible.
  locked: { opacity: 0.5 },
});
