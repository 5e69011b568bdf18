import { storage } from '@/platform/storage/storage';

const place = (name: string) => `@shared:${name}`;

/** Stores the records that a phone's widgets would read, although a browser has none. */
export const records = {
  get: (name: string) => storage.get(place(name)),
  set: (name: string, text: string) => storage.set(place(name), text),
  remove: (...names: string[]) => storage.remove(...names.map(place)),
};
