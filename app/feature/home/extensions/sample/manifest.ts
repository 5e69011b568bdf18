import { Points } from '@/feature/home/extensions/sample/Points';
import type { ExtensionLibraries, ExtensionManifest } from '@/feature/home/extensions/types';

/** A sample extension that uses every feature the app offers to extensions. */
export const extensionManifest: ExtensionManifest = {
  Rewards: {
    id: 'perkville',
    screens: [{ name: 'Points', title: 'Rewards', settings: { tabImageFocus: 'gem', tabImageBlur: 'gemOutline' } }],
  },
};

export const extensionLibraries: ExtensionLibraries = {
  Rewards: {
    Points,
    gem: require('@/assets/made/extensions/gem.png'),
    gemOutline: require('@/assets/made/extensions/gemOutline.png'),
  },
};
