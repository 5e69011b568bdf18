/*
 * Lays out one row of details with a divider under it: the title takes the free width, and an
 * optional image and the value stand at its right.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  value?: string;
  /**
   * Tinted in the error colour even if `warning` is false, because the tint is part of the shared
   * `image` style.
   */
  image?: ImageSourcePropType;
  /** Shows the value as a warning. */
  warning?: boolean;
};

/** A label and its value, for a payment or a membership. */
export const PaymentHistoryInfoItem = ({ title, value, image, warning = false }: Props) => (
  <View>
    <View style={styles.row}>
      <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>
      {image && <Image source={image} style={styles.image} />}
      <AnimatedLabel style={[styles.value, warning && styles.warning]}>{value}</AnimatedLabel>
    </View>
    <ListDivider offset={16} />
  </View>
);

const { dark, gray3, inputError } = colorTable.colors;

/**
 * `warning` comes after `value` in the label's style array, so its colour replaces the dark one
 * while size and alignment stay.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  title: { flex: 1, fontSize: 15, color: gray3 },
  image: { width: 18, height: 18, tintColor: inputError },
  value: { flexShrink: 1, fontSize: 15, color: dark, textAlign: 'right' },
  warning: { color: inputError },
});
