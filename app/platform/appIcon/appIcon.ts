import { requireOptionalNativeModule } from 'expo';
import type { AppIcon } from './types';

type Switcher = {
  supportsAlternateIcons: boolean;
  setAlternateAppIcon: (name: string | null) => Promise<string | null>;
  getAppIconName: () => string | null;
};

/** The native module that changes the icon. Only builds with alternative icons contain it. */
const switcher = requireOptionalNativeModule<Switcher>('ExpoAlternateAppIcons');

export const appIcon: AppIcon = {
  isSupported: switcher?.supportsAlternateIcons === true,
  set: async (name) => {
    if (!switcher) throw new Error('This build carries no other icons');
    await switcher.setAlternateAppIcon(name);
  },
  get: async () => switcher?.getAppIconName() ?? null,
  // An app can't show its own icons as pictures. So the native app also contains a copy of each alternative icon as a normal
  // picture.
  pictureOf: (name) => (name ? { uri: `icon${name}` } : require('@/assets/made/branding/appIcon.png')),
};
