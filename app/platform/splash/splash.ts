import { hide, preventAutoHideAsync } from 'expo-splash-screen';

// By itself it would go with the first thing that is drawn, before there is anything to see.
preventAutoHideAsync().catch(() => undefined);

/** What the phone shows from the tap on the app’s icon on. */
export const Splash = { hide };
