import { useMemo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useIsDark } from '@/ui/sheets/base/useIsDark';

/** The style of a text in a dialog, with white text in dark mode. */
export const useBarcodeDarkModeTextStyle = (style: StyleProp<TextStyle>) => {
  const isDark = useIsDark();
  return useMemo(() => [style, isDark && { color: colorTable.colors.white }], [isDark, style]);
};
