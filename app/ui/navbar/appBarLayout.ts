import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';

const { headerBackgroundIos, headerBorderBottom, white } = colorTable.colors;

/** Below the status bar. */
export const APPBAR_HEIGHT = system.isIOS ? 44 : 56;
/** The same for how the device is held: iPhones have a lower bar in landscape. */
export const getAppBarHeight = (isLandscape: boolean) =>
  isLandscape && system.isIOS && !system.isTablet ? 32 : APPBAR_HEIGHT;

/** Between the window's edges and the items. */
export const SIDE = 8;
/** The highest that stands in the bar: a picture with its badge. */
export const CONTENT = 40;
/** What a finger needs, whatever the size of the picture in it. */
export const TOUCH = 44;

const slot = { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row', alignItems: 'center' } as const;

export const styles = StyleSheet.create({
  container: {
    backgroundColor: system.isIOS ? headerBackgroundIos : white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: headerBorderBottom,
  },
  noHeaderBottomBorder: { borderBottomWidth: 0 },
  header: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  left: { ...slot, left: SIDE, transformOrigin: 'left' },
  right: { ...slot, right: SIDE, transformOrigin: 'right' },
  /** Its picture has more room of its own at the side. */
  moreButton: { right: 0 },
});
