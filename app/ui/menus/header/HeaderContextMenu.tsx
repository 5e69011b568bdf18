import { Animated } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MenuLayer, panel } from '@/ui/menus/MenuLayer';
import { menuRenderer } from '@/ui/menus/menuRenderer';
import type { MenuLayouts } from '@/ui/menus/types';
import { APPBAR_HEIGHT } from '@/ui/navbar/appBarLayout';
import { BreakPoint } from '@/ui/screen/screenSize';

/**
 * Returns the position directly under the header. Some space stays free below the menu, where a tap closes it. `right` is
 * measured from the right edge of the window.
 */
export const computePosition = (layouts: MenuLayouts, topInset: number, isCentered: boolean) => {
  const { windowLayout, triggerLayout, optionsLayout } = layouts;
  const top = APPBAR_HEIGHT + topInset;
  const triggerEnd = triggerLayout.x + triggerLayout.width;
  const wouldStickOut = triggerEnd < optionsLayout.width;
  const room = windowLayout.width - optionsLayout.width;
  // On a tablet the middle of the window may be far from the button. So the menu is centred under its button.
  const underButton = windowLayout.width - triggerEnd + (triggerLayout.width - optionsLayout.width) / 2;
  const middle = windowLayout.width < BreakPoint.LG ? room / 2 : Math.min(Math.max(underButton, 0), room);
  const right = isCentered || wouldStickOut ? middle : windowLayout.width - triggerEnd;
  return { top, right, maxHeight: windowLayout.height - top - 44 };
};

const headerMenu = (isCentered: boolean) =>
  menuRenderer(({ layouts, style, progress, children, ...rest }) => {
    const { top: topInset } = useSafeAreaInsets();
    const { top, ...place } = computePosition(layouts, topInset, isCentered);
    const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-place.maxHeight, 0] });
    return (
      <MenuLayer progress={progress} top={top}>
        <Animated.View
          {...rest}
          // Browsers round the measured width. With exactly that width, the end of the longest text could be cut off.
          style={[panel, style, place, { top: 0, minWidth: layouts.optionsLayout.width, transform: [{ translateY }] }]}
        >
          {children}
        </Animated.View>
      </MenuLayer>
    );
  });

/** A menu that slides out from under the header, aligned with its button. */
export const HeaderContextMenu = headerMenu(false);
/** A menu that slides out from under the header, centred in the window. On a tablet it is centred under its button. */
export const CenteredHeaderContextMenu = headerMenu(true);
