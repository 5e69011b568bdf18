import type { ExtensionLibraries, ExtensionManifest } from '@/feature/home/extensions/types';

type Extensions = { extensionManifest: ExtensionManifest; extensionLibraries: ExtensionLibraries };

/**
 * The extensions of partner companies in this build. Their code is part of the app and reviewed with it: no code is loaded at
 * run time. Sandbox builds contain a sample extension. Store builds don't.
 */
export const { extensionManifest, extensionLibraries }: Extensions = process.env.EXPO_PUBLIC_SANDBOX
  ? require('./sample/manifest')
  : { extensionManifest: {}, extensionLibraries: {} };
