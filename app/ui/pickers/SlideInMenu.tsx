import { Animated } from 'react-native';
import { MenuLayer, panel } from '@/ui/menus/MenuLayer';
import { menuRenderer } from '@/ui/menus/menuRenderer';

/** A menu that slides up from the bottom edge. It is as wide as the window. */
export const SlideInMenu = menuRenderer(
  ({ layouts, style, progress, children, ...rest }) => {
    const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [layouts.optionsLayout.height, 0] });
    return (
      <MenuLayer progress={progress}>
        <Animated.View {...rest} style={[panel, style, { left: 0, right: 0, bottom: 0, transform: [{ translateY }] }]}>
          {children}
        </Animated.View>
      </MenuLayer>
    );
  },
  { opening: 200, closing: 200, from: 0 },
);
