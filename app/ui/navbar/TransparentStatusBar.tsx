import { StatusBar, type StatusBarStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';

type Props = { translucent?: boolean; barStyle?: StatusBarStyle };
export const TransparentStatusBar = ({ translucent, barStyle = 'default' }: Props) => {
  const theme = useTheme();
  return (
    <StatusBar
      animated
      backgroundColor={translucent ? 'transparent' : getAppBarColor(theme)}
      barStyle={barStyle}
      translucent={translucent}
    />
  );
};
