/*
 * Stacks a label over a value, with a line and a margin below that separate it from the next pair.
 * Both are on by default, so the last pair has to turn them off.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { Cp, Sp } from '@/ui/text/Typography';

type Props = { label?: string; value?: string; borderBottom?: boolean; marginBottom?: boolean };

/** A label above its value, for use in a card. */
export const LabelValuePair = ({ label, value, borderBottom = true, marginBottom = true }: Props) => (
  <View style={[styles.pair, borderBottom && styles.border, marginBottom && styles.margin]}>
    <Cp style={styles.text}>{label}</Cp>
    <Sp style={styles.text}>{value}</Sp>
  </View>
);

/**
 * The bottom padding belongs to `pair`, so it stays when the border is turned off.
 */
const styles = StyleSheet.create({
  pair: { gap: 4, paddingBottom: 10 },
  border: { borderBottomWidth: 1, borderBottomColor: colors.gray[200] },
  margin: { marginBottom: 12 },
  text: { color: colors.neutral[500] },
});
