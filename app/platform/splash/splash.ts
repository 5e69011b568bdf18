import { hide, preventAutoHideAsync } from 'expo-splash-screen';

// Keep the splash screen until `hide` is called. Otherwise it would disappear at the first render, when there is nothing to see
// yet.
preventAutoHideAsync().catch(() => undefined);

/** The splash screen, which the phone shows from the tap on the app's icon on. */
export const Splash = { hide };
