import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import { DarkGround } from '@/ui/text/DarkGround';

const { dark, gray12, gray3, gray7, lightGray4 } = colorTable.colors;

export const SHEET_HEADER_MIN_HEIGHT = 60;

type Look = { background: string; grabBar: ViewStyle; panel?: ViewStyle };

/** Creates the panel with the grab bar at the top of a sheet, for one of the two looks of sheets. */
export const buildSheetHeaderContainer =
  ({ background, grabBar, panel }: Look) =>
  ({ children }: { children?: ReactNode }) => {
    const isDark = useIsDark();
    return (
      <View style={[styles.panel, panel, { backgroundColor: isDark ? dark : background }]}>
        <View style={[grabBar, isDark && styles.darkGrabBar]} />
        <DarkGround value={isDark}>{children}</DarkGround>
        <ListDivider color={isDark ? gray12 : lightGray4} />
      </View>
    );
  };

export const SheetHeaderContainer = buildSheetHeaderContainer({
  background: lightGray4,
  grabBar: { width: 84, height: 4, marginTop: 8, borderRadius: 20, backgroundColor: gray7 },
});

const styles = StyleSheet.create({
  panel: {
    minHeight: SHEET_HEADER_MIN_HEIGHT,
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
  },
  darkGrabBar: { backgroundColor: gray3 },
});
