import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/* Which phone or tablet this is. React Native and Expo each ask for it in their own words. */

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
