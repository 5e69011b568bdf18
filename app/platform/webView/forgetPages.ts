import { NativeModules } from 'react-native';

/** Signs out of the web pages that the app has shown. An iPhone keeps nothing of them, Android all in one place. */
export const forgetPages = () => new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
