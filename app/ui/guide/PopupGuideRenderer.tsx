/*
 * Draws the dimmed window, the marker and the bubble around a hint's content, and animates them
 * with one `progress` value. `placeBubble` turns the measured layouts into the position of a
 * container that includes the margin around the bubble. The marker is placed inside that
 * container, so it fades and scales together with the bubble. The container's padding has to equal
 * the margin that `placeBubble` adds, or the bubble would miss its calculated place.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { BUBBLE_MARGIN, MARKER_SIZE, placeBubble } from '@/ui/guide/placeBubble';
import type { GuideStep } from '@/ui/guide/types/guide';
import { menuRenderer } from '@/ui/menus/menuRenderer';
import type { MenuRendererProps } from '@/ui/menus/types';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';
import { Cover } from '@/ui/screen/Cover';

type Props = MenuRendererProps & Pick<GuideStep, 'placement' | 'hideAnchor'>;

/** Dims the window, and draws a bubble that points at a component. */
export const PopupGuideRenderer = menuRenderer<Props>(
  ({ layouts, placement, hideAnchor, progress, style, children, ...rest }) => {
    // Shared by the marker and the bubble so that they look like one shape. It comes last in the
    // bubble's styles, so `style` can't change the background.
    const fill = { backgroundColor: getButtonColor(useTheme()) };
    // What remains in `position` is `top` and `left`, which belong to the container. `marker` is
    // measured from the container's left edge, not from the window's.
    const { side, marker, ...position } = placeBubble(layouts, placement);
    const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [0.01, 1] });
    // `side` says where the bubble is, so `styles.top` puts the marker at the container's bottom
    // edge, next to the component. With `out` = 10 - 15 / 2 = 2.5, the marker's centre lies 10
    // from that edge, exactly on the bubble's border.
    return (
      <Cover style={StyleSheet.absoluteFill}>
        <Animated.View pointerEvents="none" style={[styles.overlay, { opacity: progress }]} />
        <Animated.View style={[styles.container, position, { opacity: progress, transform: [{ scale }] }]}>
          {!hideAnchor && <View style={[styles.marker, styles[side], { left: marker }, fill]} />}
          <View {...rest} style={[styles.bubble, style, fill]}>
            {children}
          </View>
        </Animated.View>
      </Cover>
    );
  },
  { from: 0, delay: 300, opening: 225, closing: 195 },
);

const { black, blackWithOpacity } = colorTable.colors;
/** Positions the marker so that half of it is outside the bubble. */
const out = BUBBLE_MARGIN - MARKER_SIZE / 2;

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: blackWithOpacity },
  container: { position: 'absolute', padding: BUBBLE_MARGIN },
  marker: {
    position: 'absolute',
    width: MARKER_SIZE,
    height: MARKER_SIZE,
    transform: [{ rotate: '45deg' }],
    elevation: 5,
  },
  top: { bottom: out },
  bottom: { top: out },
  bubble: {
    borderRadius: 6,
    shadowColor: black,
    shadowOpacity: 0.3,
    shadowOffset: { width: 0, height: -3 },
    shadowRadius: 4,
    elevation: 5,
  },
});
