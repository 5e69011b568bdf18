/*
 * Renders the title of a Xol sheet row on at most two lines.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useRowRole } from '@/ui/list/rowRole';
import { type SheetTitleProps, useSheetTitleColor } from '@/ui/sheets/base/SheetTitle';
import XolAnimatedLabel from '@/ui/text/XolAnimatedLabel';

/**
 * All props except `children` go to `useSheetTitleColor`, which gets `blackText` as the colour of
 * this look. `useRowRole` supplies the accessibility props.
 */
export const XolSheetTitle = ({ children, ...kind }: SheetTitleProps) => (
  <XolAnimatedLabel
    {...useRowRole()}
    numberOfLines={2}
    style={[styles.title, { color: useSheetTitleColor(kind, colorTable.colors.blackText) }]}
  >
    {children}
  </XolAnimatedLabel>
);

const styles = StyleSheet.create({ title: { fontSize: 15, lineHeight: 18, fontWeight: '500', textAlign: 'left' } });
