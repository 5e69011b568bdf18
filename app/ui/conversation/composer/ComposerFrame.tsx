/*
 * Stacks a thin separator line and a padded box for the children inside `AboveBars`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { AboveBars } from '@/ui/inputs/keyboard/AboveBars';
import { column } from '@/ui/screen/screenSize';

/** The area below a conversation where the user writes. */
export const ComposerFrame = ({ children }: { children: ReactNode }) => (
  <AboveBars>
    <View style={styles.line} />
    <View style={styles.composer}>{children}</View>
  </AboveBars>
);

/**
 * `column` is spread first, so `gap` and the paddings set here win over the same keys in it.
 */
const styles = StyleSheet.create({
  line: { height: 1, backgroundColor: colorTable.colors.listSeparatorColor },
  composer: { ...column, gap: 6, padding: 16, paddingTop: 12 },
});
