/*
 * Draws one row of a details list, closed by a divider. Both designs share the same elements: the
 * redesign flag only swaps styles, so a change to the structure affects both. The row keeps no
 * state and passes presses on the info button straight to the caller.
 */
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  label: string;
  /**
   * Without a value the second label is still rendered, only empty, so the row stays in place.
   */
  text?: string;
  /** A button that explains the row. */
  info?: { icon: ImageSourcePropType; title: string; onPress: () => void };
};

/** A label and its value: one above the other in the classic design, side by side in the redesign. */
export const DetailsItem = ({ label, text, info }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View>
      <View style={styles.row}>
        <View style={[styles.texts, allowTotalRedesign && styles.beside]}>
          <AnimatedLabel style={allowTotalRedesign ? styles.bold : styles.small}>{label}</AnimatedLabel>
          <AnimatedLabel style={allowTotalRedesign ? styles.value : styles.text}>{text}</AnimatedLabel>
        </View>
        {info && (
          <ImageButton
            accessibilityLabel={info.title}
            hitSlop={12}
            icon={info.icon}
            onPress={info.onPress}
            style={styles.icon}
          />
        )}
      </View>
      <ListDivider />
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

/**
 * Side by side, both labels need flexShrink, because React Native doesn't shrink items by default
 * and a long text would push past the row. The icon's 20 plus the hitSlop of 12 on both sides
 * makes a touch target of 44.
 */
const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  texts: { flex: 1 },
  beside: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  small: { fontSize: 13, lineHeight: 20, color: gray3 },
  text: { fontSize: 16, lineHeight: 22, color: dark },
  bold: { flexShrink: 1, fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: dark },
  value: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: gray3, textAlign: 'right' },
  icon: { width: 20, height: 20, tintColor: gray3 },
});
