import { Directory, File, Paths } from 'expo-file-system';
import { storage } from '@/platform/storage/storage';

const place = (name: string) => `@shared:${name}`;

/**
 * Returns the file that stores a record on iPhones, where widgets can read only the shared folder of the app group.
 * Returns `undefined` on Android, where widgets are a part of the app and read its own storage.
 */
const fileOf = (name: string) => {
  const [group] = Object.values(Paths.appleSharedContainers ?? {});
  return group && new File(new Directory(group, 'shared'), `${name}.json`);
};

export const records = {
  async get(name: string): Promise<string | null> {
    const file = fileOf(name);
    if (!file) return storage.get(place(name));
    return file.exists ? file.text() : null;
  },
  async set(name: string, text: string): Promise<void> {
    const file = fileOf(name);
    if (!file) return storage.set(place(name), text);
    file.parentDirectory.create({ intermediates: true, idempotent: true });
    file.write(text);
  },
  async remove(...names: string[]): Promise<void> {
    for (const name of names) {
      const file = fileOf(name);
      if (file?.exists) file.delete();
    }
    await storage.remove(...names.map(place));
  },
};
