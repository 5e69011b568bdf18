import { Animated, I18nManager, type ViewStyle } from 'react-native';
import { renderers } from 'react-native-popup-menu';
import { MENU_WIDTH, MenuLayer, panel } from '@/ui/menus/MenuLayer';
import { menuRenderer } from '@/ui/menus/menuRenderer';
import type { MenuLayouts } from '@/ui/menus/types';

/** The types of the menu library don't include this function. */
const { computePosition } = renderers.ContextMenu as unknown as {
  computePosition: (layouts: MenuLayouts, isRTL: boolean) => ViewStyle;
};

/** The default look of all menus. The menu grows beside its button. */
export const ContextMenu = menuRenderer(({ layouts, style, progress, children, ...rest }) => (
  <MenuLayer progress={progress}>
    <Animated.View
      {...rest}
      role="menu"
      style={[
        panel,
        { width: MENU_WIDTH, borderRadius: 2 },
        style,
        computePosition(layouts, I18nManager.isRTL),
        { opacity: progress, transform: [{ scale: progress }] },
      ]}
    >
      {children}
    </Animated.View>
  </MenuLayer>
));
