import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import { Icon } from '@/ui/images/icon/Icon';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';

export const RestIcon = ({ color, size }: { color?: string; size?: number }) => {
  const theme = useTheme();
  return <Icon color={color ?? getMarkColor(theme)} icon={icons.falHand} size={size} />;
};
