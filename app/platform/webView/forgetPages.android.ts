import { requireNativeModule } from 'expo';

/** Deletes the cookies and data of all web pages that the app has shown, which signs the user out of them. */
export const forgetPages = async () => requireNativeModule<{ forget: () => Promise<void> }>('WebPages').forget();
