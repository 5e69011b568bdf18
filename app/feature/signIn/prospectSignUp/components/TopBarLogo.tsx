import { Image } from 'react-native';
import { useTheme } from '@/common/theme/theme';

/** The logo of this edition of the app, in place of a title. */
export const TopBarLogo = ({ width, height }: { width: number; height: number }) => (
  <Image resizeMode="contain" source={useTheme().assets.topBarLogoUrl} style={{ width, height }} />
);
