import { storage } from '@/platform/storage/storage';

const place = (name: string) => `@shared:${name}`;

/** A browser has no widgets, but keeps what they would read. */
export const records = {
  get: (name: string) => storage.get(place(name)),
  set: (name: string, text: string) => storage.set(place(name), text),
  remove: (...names: string[]) => storage.remove(...names.map(place)),
};
