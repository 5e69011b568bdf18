import { AccessibilityInfo } from 'react-native';
import { system } from '@/platform/system/system';
import type { Announce } from './types';

const ways = { high: { priority: 'high' }, queued: { queue: true } } as const;

export const announce: Announce = (text, way) => {
  if (system.isIOS) AccessibilityInfo.announceForAccessibilityWithOptions(text, way ? ways[way] : {});
};
