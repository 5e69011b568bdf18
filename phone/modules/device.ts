import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/* The simulated phone or tablet. React Native and Expo each read its details in their own format. */

const VERSION = isIOS ? '18.2' : '15';
const isTablet = () => Math.min(screen.width, screen.height) >= 600;

export const platform = () => ({
  reactNativeVersion: { major: 0, minor: 86, patch: 3 },
  ...(isIOS ? { osVersion: VERSION, interfaceIdiom: isTablet() ? 'pad' : 'phone' } : { Version: 35, Release: VERSION }),
});
export const device = {
  deviceType: isTablet() ? 2 : 1,
  osVersion: VERSION,
  manufacturer: 'Stand-in',
  modelName: 'Stand-in',
  isDevice: true,
};
