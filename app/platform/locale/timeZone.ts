import { getCalendars } from 'expo-localization';

const read = () => getCalendars()[0].timeZone;

/** Tells whether the phone has come into another time zone since. The scripts go on with the one that they have started in. */
export const followTimeZone = () => {
  const first = read();
  return () => read() !== first;
};
