import { secrets } from '@/platform/secrets/secrets';
import { records } from './records';

const place = (name: string) => `@shared:${name}`;

/** Data for the home-screen widgets and the watch. `secrets` holds the values that no other app may read. */
export const sharedPreferences = {
  ...records,
  secrets: {
    get: (name: string) => secrets.get(place(name)),
    set: (name: string, text: string) => secrets.set(place(name), text),
    remove: (name: string) => secrets.remove(place(name)),
  },
};
