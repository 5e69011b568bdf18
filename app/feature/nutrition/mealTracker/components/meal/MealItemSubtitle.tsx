/*
 * Renders a small gray line of text that the parent can restyle.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * `color` takes a whole text style, not a colour value. It is applied after `subtitle`, so it can
 * override the font size too.
 */
type Props = { children?: ReactNode; numberOfLines?: number; color?: StyleProp<TextStyle> };

export const MealItemSubtitle = ({ children, numberOfLines, color }: Props) => (
  <AnimatedLabel numberOfLines={numberOfLines} style={[styles.subtitle, color]}>
    {children}
  </AnimatedLabel>
);

const styles = StyleSheet.create({ subtitle: { fontSize: 13, color: colorTable.colors.gray } });
