import { useMemo } from 'react';
import type { RefreshControlProps } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { adjustColorLightness } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { firstColor } from '@/ui/buttons/linkColors';
import { RefreshControl } from '@/ui/loading/RefreshControl';

type Props = Omit<RefreshControlProps, 'colors' | 'tintColor'> & { tintColor?: string };

/** Pull to refresh, with an indicator in a lighter shade of the business's colour. */
export const RefreshTintedControl = ({ tintColor, ...rest }: Props) => {
  const color = firstColor(tintColor, useTheme().progressBar?.barColor) ?? colorTable.colors.lightBlue;
  const colors = useMemo(() => [adjustColorLightness(color, 40)], [color]);
  return <RefreshControl {...rest} colors={colors} tintColor={colors[0]} />;
};
