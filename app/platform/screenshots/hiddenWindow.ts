import { requireNativeModule } from 'expo';

type HiddenWindow = { hide: () => Promise<void>; show: () => Promise<void> };

/** The app's own: while a screen is mirrored, the library's would lay a black view over the app, also for its user. */
const getModule = () => requireNativeModule<HiddenWindow>('HiddenWindow');

export const hiddenWindow: HiddenWindow = { hide: () => getModule().hide(), show: () => getModule().show() };
