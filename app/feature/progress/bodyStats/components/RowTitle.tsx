/*
 * Shows a title on one line and cuts off its end if it is too long. The caller's `style` comes
 * last, so it overrides the defaults.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const RowTitle = ({ children, style }: { children: string; style?: StyleProp<TextStyle> }) => (
  <AnimatedLabel ellipsizeMode="tail" numberOfLines={1} style={[styles.title, style]}>
    {children}
  </AnimatedLabel>
);

const styles = StyleSheet.create({ title: { fontSize: 16, color: colorTable.colors.gray } });
