import { sandbox } from '@/platform/sandbox/sandbox';
import type { AppIcon } from './types';

let current: string | null = null;

/** A page has no icon on the phone's home screen. The sandbox accepts any name, so that the choice can be tested. */
export const appIcon: AppIcon = {
  isSupported: Boolean(sandbox),
  set: async (name) => {
    current = name;
  },
  get: async () => current,
  pictureOf: (name) =>
    name ? require('@/assets/made/edition/appIcon.png') : require('@/assets/made/branding/appIcon.png'),
};
