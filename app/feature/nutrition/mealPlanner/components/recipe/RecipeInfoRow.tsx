import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const RecipeInfoRow = ({ children }: { children?: ReactNode }) => <View style={styles.row}>{children}</View>;

type Props = {
  text: string;
  subtext?: string;
  icon?: ImageSourcePropType;
  /** Whether this is the total of the other values in the row. */
  title?: boolean;
  /** Whether the column grows into the free space. */
  fill?: boolean;
};

/** A label with its value below. */
export const RecipeInfoColumn = ({ text, subtext, icon, title = false, fill = true }: Props) => (
  <View style={title ? styles.titleColumn : [styles.column, fill && styles.fill]}>
    <View style={styles.label}>
      {icon && <Image source={icon} style={styles.icon} />}
      <AnimatedLabel style={[styles.text, title && styles.bold]}>{text}</AnimatedLabel>
    </View>
    {!!subtext && (
      <AnimatedLabel style={[styles.subtext, title && [styles.bold, styles.pastIcon]]}>{subtext}</AnimatedLabel>
    )}
  </View>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 16 },
  // The title shrinks on narrow phones, so that no label is cut off.
  titleColumn: { flexShrink: 1, width: 146, marginRight: 16 },
  column: { marginRight: 12 },
  fill: { flexGrow: 1 },
  label: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 16, height: 16, marginRight: 8 },
  text: { fontSize: 13, lineHeight: 18, color: gray3 },
  subtext: { fontSize: 17, lineHeight: 22, color: dark },
  bold: { fontWeight: 'bold', color: dark },
  pastIcon: { marginLeft: 24 },
});
