import type { ExtensionLibraries, ExtensionManifest } from '@/feature/home/extensions/types';

type Extensions = { extensionManifest: ExtensionManifest; extensionLibraries: ExtensionLibraries };

/**
 * The partner extensions of this build. Their code is part of the app and reviewed with it: nothing is loaded later.
 * Sandbox builds have a sample one, which store builds leave out whole.
 */
export const { extensionManifest, extensionLibraries }: Extensions = process.env.EXPO_PUBLIC_SANDBOX
  ? require('./sample/manifest')
  : { extensionManifest: {}, extensionLibraries: {} };
