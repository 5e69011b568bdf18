import { EventEmitter } from 'expo';
import { Dimensions, type LayoutRectangle } from 'react-native';
import type { GuideRequest } from '@/ui/guide/types/guide';

/** Passes requested hints to the `Guide` component. */
export const guideRequests = new EventEmitter<{ request: (request: GuideRequest) => void }>();

/**
 * Corrects a position that was measured while the screen slid in. The screen was then a window's width too far right, or a
 * window's height too low.
 */
const bringIn = ({ x, y, ...size }: LayoutRectangle) => {
  const window = Dimensions.get('window');
  return { x: x % window.width, y: y % window.height, ...size };
};

/**
 * Shows a hint after all hints that were requested earlier. Does nothing if the user has already seen it, so it can be called
 * any number of times.
 */
export const showGuide = ({ name, config }: GuideRequest) => {
  const place = config?.triggerLayout;
  guideRequests.emit('request', { name, config: place ? { ...config, triggerLayout: bringIn(place) } : config });
};
