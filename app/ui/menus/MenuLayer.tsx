import type { ReactNode } from 'react';
import { Animated, PixelRatio, StyleSheet, type ViewStyle } from 'react-native';
import { type MenuContext, withMenuContext } from 'react-native-popup-menu';
import { colorTable } from '@/common/theme/colorTable';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Cover } from '@/ui/screen/Cover';

/** The menu library itself closes a menu only for Android's back button. */
const CloseOnBack = withMenuContext(({ ctx }: { ctx: MenuContext }) => {
  const close = () => {
    ctx.menuActions.closeMenu();
    return true;
  };
  return <BackHardwareHandler onBack={close} />;
});

type Props = {
  progress: Animated.Value;
  /** The distance from the top of the window to the dimmed area. */
  top?: number;
  children: ReactNode;
};

/** Dims everything behind an open menu. A press beside the menu reaches the menu library, which closes the menu. */
export const MenuLayer = ({ progress, top = 0, children }: Props) => (
  <Cover role="none" style={[styles.layer, { top }]}>
    <CloseOnBack />
    <Animated.View pointerEvents="none" style={[styles.shade, { opacity: Animated.multiply(progress, 0.5) }]} />
    {children}
  </Cover>
);

const { black, white } = colorTable.colors;

export const MENU_WIDTH = PixelRatio.roundToNearestPixel(200);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: black },
});

/** The style of an open menu. */
export const panel: ViewStyle = {
  position: 'absolute',
  backgroundColor: white,
  shadowColor: black,
  shadowOpacity: 0.3,
  shadowOffset: { width: 3, height: 3 },
  shadowRadius: 4,
  elevation: 5,
};
