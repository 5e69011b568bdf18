/*
 * Shows a name in capitals and marks it as a header for screen readers. An undefined name becomes
 * an empty text.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const RecipeName = ({ children = '' }: { children?: string }) => (
  <AnimatedLabel accessibilityRole="header" style={styles.name}>
    {children.toUpperCase()}
  </AnimatedLabel>
);

const styles = StyleSheet.create({ name: { fontSize: 19, fontWeight: 'bold', color: colorTable.colors.dark } });
