import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useIsDark } from '@/ui/sheets/base/useIsDark';

export const SHEET_ITEM_HEIGHT = 58;

/** Creates the container of a sheet's row, for one of the two looks of sheets. The component around it handles the touches. */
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
