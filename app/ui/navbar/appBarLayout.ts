import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';

const { headerBackgroundIos, headerBorderBottom, white } = colorTable.colors;

/** The height of the header without the status bar. */
export const APPBAR_HEIGHT = system.isIOS ? 44 : 56;
/** Returns the height of the header without the status bar. iPhones have a lower header in landscape. */
export const getAppBarHeight = (isLandscape: boolean) =>
  isLandscape && system.isIOS && !system.isTablet ? 32 : APPBAR_HEIGHT;

/** The space between the header's items and the edges of the window. */
export const SIDE = 8;
/** The height of the tallest item in the header: an icon with its badge. */
export const CONTENT = 40;
/** The smallest size that a finger can touch easily, even if the icon is smaller. */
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
  /** Moves a "More" button to the edge, because its icon already has space at its side. */
  moreButton: { right: 0 },
});
