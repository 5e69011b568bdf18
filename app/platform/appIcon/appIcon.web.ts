import type { AppIcon } from './types';

/** A page has no icon on the phone's home screen, so any name will do. */
export const appIcon: AppIcon = { isSupported: true, set: async () => undefined };
