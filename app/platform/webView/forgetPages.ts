import { NativeModules } from 'react-native';

/** Deletes the cookies of the app's own requests. An iPhone keeps no data of the web pages that the app has shown. */
export const forgetPages = () => new Promise((resolve) => NativeModules.Networking.clearCookies(resolve));
