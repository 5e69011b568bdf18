/*
 * Draws its children in a white, rounded box. The caller's `style` comes last, so it can override
 * the box's own spacing and border.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

/** A card with a border, for screens with several cards. */
export const CardWrapper = ({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) => (
  <View style={[styles.card, style]}>{children}</View>
);

/**
 * Vertical margins add up in React Native: two stacked cards are 10 + 10 = 20 apart.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginVertical: 10,
    padding: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colorTable.colors.lightGrayBorder1,
    backgroundColor: colorTable.colors.white,
  },
});
