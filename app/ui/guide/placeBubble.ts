import type { GuidePlacement } from '@/ui/guide/types/guide';
import type { MenuLayouts } from '@/ui/menus/types';

/** The space around the bubble. The marker is drawn in it. */
export const BUBBLE_MARGIN = 10;
export const MARKER_SIZE = 15;
const CORNER = 6;

const limit = (value: number, min: number, max: number) => Math.max(min, Math.min(value, max));

/**
 * Returns the positions of the bubble and its marker. The bubble is above or below the component, and centred on it if the
 * window has room.
 */
export const placeBubble = (
  { windowLayout, triggerLayout, optionsLayout, safeAreaLayout: free = windowLayout }: MenuLayouts,
  placement?: GuidePlacement,
) => {
  const width = optionsLayout.width + 2 * BUBBLE_MARGIN;
  const height = optionsLayout.height + 2 * BUBBLE_MARGIN;
  const side = placement ?? (triggerLayout.y - free.y >= height ? 'top' : 'bottom');
  const top = side === 'top' ? triggerLayout.y - height : triggerLayout.y + triggerLayout.height;
  const middle = triggerLayout.x + triggerLayout.width / 2;
  const left = limit(middle - width / 2, 0, windowLayout.width - width);
  const edge = BUBBLE_MARGIN + CORNER;
  return {
    side,
    top: limit(top, free.y, free.y + free.height - height),
    left,
    marker: limit(middle - left - MARKER_SIZE / 2, edge, width - edge - MARKER_SIZE),
  };
};
