import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useIsDark } from '@/ui/sheets/base/useIsDark';

export const SHEET_ITEM_HEIGHT = 58;

/** The box of a row in one of the two looks of sheets. Touches go to what is around it. */
export const buildSheetItem =
  (style: ViewStyle) =>
  ({ children }: { children: ReactNode }) => (
    <View pointerEvents="box-none" style={[styles.item, style, useIsDark() && styles.dark]}>
      {children}
    </View>
  );

export const SheetItem = buildSheetItem({ height: SHEET_ITEM_HEIGHT, paddingLeft: 16 });

const styles = StyleSheet.create({
  item: { justifyContent: 'center' },
  dark: { backgroundColor: colorTable.colors.dark },
});
