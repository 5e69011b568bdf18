import { NativeModules } from 'react-native';

/** An iPhone keeps nothing of the web pages that the app has shown, only the cookies of the app's own requests. */
export const forgetPages = () => new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
