import { getCalendars } from 'expo-localization';

const read = () => getCalendars()[0].timeZone;

/**
 * Returns a function that tells whether the phone's time zone has changed since the app started. The app must then
 * restart, because the JavaScript engine keeps the time zone in which it started.
 */
export const followTimeZone = () => {
  const first = read();
  return () => read() !== first;
};
