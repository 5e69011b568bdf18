import { EventEmitter } from 'expo';
import { Dimensions, type LayoutRectangle } from 'react-native';
import type { GuideRequest } from '@/ui/guide/types/guide';

/** Where the host of the hints hears of them. */
export const guideRequests = new EventEmitter<{ request: (request: GuideRequest) => void }>();

/** What is measured while its screen slides in lies one window beside its place, or below it. */
const bringIn = ({ x, y, ...size }: LayoutRectangle) => {
  const window = Dimensions.get('window');
  return { x: x % window.width, y: y % window.height, ...size };
};

/** Shows a hint to a user who hasn't seen it yet, after those that were asked for before. Ask as often as you like. */
export const showGuide = ({ name, config }: GuideRequest) => {
  const place = config?.triggerLayout;
  guideRequests.emit('request', { name, config: place ? { ...config, triggerLayout: bringIn(place) } : config });
};
