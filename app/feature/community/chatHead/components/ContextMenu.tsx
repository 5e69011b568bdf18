import { Animated } from 'react-native';
import { MenuLayer, panel } from '@/ui/menus/MenuLayer';
import { menuRenderer } from '@/ui/menus/menuRenderer';

const GAP = 5;
/** Wide enough for names, and still fits on the narrowest phones. */
const WIDTH = 280;

/** Draws a menu above its trigger. Both have the same right edge, and the menu grows from its lower right corner. */
export const ContextMenu = menuRenderer(
  ({ layouts: { windowLayout, triggerLayout, optionsLayout }, style, progress, children, ...rest }) => {
    const left = triggerLayout.x - windowLayout.x + triggerLayout.width - optionsLayout.width;
    const top = triggerLayout.y - windowLayout.y - optionsLayout.height - GAP;
    return (
      <MenuLayer progress={progress}>
        <Animated.View
          {...rest}
          style={[
            panel,
            { width: WIDTH, borderRadius: 4, overflow: 'hidden', transformOrigin: 'bottom right' },
            style,
            { left: Math.max(left, 0), top: Math.max(top, 0), opacity: progress, transform: [{ scale: progress }] },
          ]}
        >
          {children}
        </Animated.View>
      </MenuLayer>
    );
  },
  { opening: 150, closing: 150, from: 0.1 },
);
