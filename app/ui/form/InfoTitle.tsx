/*
 * Renders one line of small grey text that takes the input error colour when `error` is set. The
 * error style has to stay behind the title style in the array, or the grey would win.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The small label above a value. */
export const InfoTitle = ({ error, children }: { error?: boolean; children?: ReactNode }) => (
  <AnimatedLabel numberOfLines={1} style={[styles.title, error && styles.error]}>
    {children}
  </AnimatedLabel>
);

const styles = StyleSheet.create({
  title: { flexShrink: 1, fontSize: 14, fontWeight: 'normal', color: colorTable.colors.grayAluminium },
  error: { color: colorTable.colors.inputError },
});
