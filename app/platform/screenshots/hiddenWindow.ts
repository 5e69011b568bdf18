import { requireNativeModule } from 'expo';

type HiddenWindow = { hide: () => Promise<void>; show: () => Promise<void> };

/**
 * The app's own native module for hiding the screen. The library's module would cover the app with a black view while
 * the screen is being mirrored, also for its user.
 */
const getModule = () => requireNativeModule<HiddenWindow>('HiddenWindow');

export const hiddenWindow: HiddenWindow = { hide: () => getModule().hide(), show: () => getModule().show() };
