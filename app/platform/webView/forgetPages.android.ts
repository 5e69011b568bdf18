import { requireNativeModule } from 'expo';

/** Signs out of the web pages that the app has shown, which all keep in one place whom they know. */
export const forgetPages = async () => requireNativeModule<{ forget: () => Promise<void> }>('WebPages').forget();
