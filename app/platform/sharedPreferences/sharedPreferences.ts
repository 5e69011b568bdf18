import { secrets } from '@/platform/secrets/secrets';
import { storage } from '@/platform/storage/storage';

const place = (name: string) => `@shared:${name}`;

/** What the home-screen widgets and the watch read of the app. `secrets` holds what nobody else may read. */
export const sharedPreferences = {
  get: (name: string) => storage.get(place(name)),
  set: (name: string, text: string) => storage.set(place(name), text),
  remove: (...names: string[]) => storage.remove(...names.map(place)),
  secrets: {
    get: (name: string) => secrets.get(place(name)),
    set: (name: string, text: string) => secrets.set(place(name), text),
    remove: (name: string) => secrets.remove(place(name)),
  },
};
