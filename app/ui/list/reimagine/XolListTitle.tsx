/*
 * Renders a row's title as an animated label, one line long by default, with the role and state
 * that `useRowRole` reads from the row's context. `labelStyle` comes last in the style array, so
 * it can override the size and colour set here.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useRowRole } from '@/ui/list/rowRole';
import { XolAnimatedLabel } from '@/ui/text/XolAnimatedLabel';

type Props = { children?: ReactNode; labelStyle?: StyleProp<TextStyle>; numberOfLines?: number };

/** The title of a row, the same in both looks. */
export const XolListTitle = ({ children, labelStyle, numberOfLines = 1 }: Props) => (
  <XolAnimatedLabel {...useRowRole()} numberOfLines={numberOfLines} style={[styles.title, labelStyle]}>
    {children}
  </XolAnimatedLabel>
);

const styles = StyleSheet.create({ title: { flexShrink: 1, fontSize: 17, color: colorTable.colors.dark } });
