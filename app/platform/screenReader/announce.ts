import { AccessibilityInfo } from 'react-native';
import { system } from '@/platform/system/system';
import type { Announce } from './types';

export const announce: Announce = (text, priority) => {
  if (system.isIOS) AccessibilityInfo.announceForAccessibilityWithOptions(text, priority ? { priority } : {});
};
