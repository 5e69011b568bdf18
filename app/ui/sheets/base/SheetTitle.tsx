import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useRowRole } from '@/ui/list/rowRole';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, delete: destructiveColor, disabledMenu, white } = colorTable.colors;

export type SheetTitleProps = { children: ReactNode; destructive?: boolean; disable?: boolean; highlight?: boolean };

/** Returns the colour of a row's label. The colour of the selected row has priority over that of a disabled row. */
export const useSheetTitleColor = (
  { destructive, disable, highlight }: Omit<SheetTitleProps, 'children'>,
  lightColor: string = dark,
) => {
  const theme = useTheme();
  const isDark = useIsDark();
  if (highlight) return getButtonLinkTextColor(theme);
  if (disable) return disabledMenu;
  if (destructive) return destructiveColor;
  return isDark ? white : lightColor;
};

export const SheetTitle = ({ children, ...kind }: SheetTitleProps) => (
  <AnimatedLabel {...useRowRole()} numberOfLines={2} style={[styles.title, { color: useSheetTitleColor(kind) }]}>
    {children}
  </AnimatedLabel>
);

const styles = StyleSheet.create({ title: { fontSize: 17, textAlign: 'left' } });
