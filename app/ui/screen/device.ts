import { Dimensions } from 'react-native';
import { system } from '@/platform/system/system';

export const isTablet = () => system.isTablet;

const isIPhoneWithSide = (side: number) => {
  const { width, height } = Dimensions.get('window');
  return system.isIOS && (width === side || height === side);
};

export const isIphoneX = () => isIPhoneWithSide(812);
