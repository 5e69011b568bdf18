import { requireOptionalNativeModule } from 'expo';
import type { AppIcon } from './types';

type Switcher = {
  supportsAlternateIcons: boolean;
  setAlternateAppIcon: (name: string | null) => Promise<string | null>;
  getAppIconName: () => string | null;
};

/** Only builds that carry other icons have it. */
const switcher = requireOptionalNativeModule<Switcher>('ExpoAlternateAppIcons');

export const appIcon: AppIcon = {
  isSupported: switcher?.supportsAlternateIcons === true,
  set: async (name) => {
    if (!switcher) throw new Error('This build carries no other icons');
    await switcher.setAlternateAppIcon(name);
  },
  get: async () => switcher?.getAppIconName() ?? null,
  // An app can't show its icons as pictures, so the native app has the others twice.
  pictureOf: (name) => (name ? { uri: `icon${name}` } : require('@/assets/made/branding/appIcon.png')),
};
