import { storage } from '@/platform/storage/storage';
import { vault } from './vault';

const place = (name: string) => `@secret:${name}`;

/** Texts of any length that nobody but the app on this device can read. */
export const secrets = {
  /** Nothing when there is none, or when the device can no longer open it (after a move to a new phone, for one). */
  async get(name: string): Promise<string | null> {
    // Each start asks for something.
    vault.prepare();
    const sealed = await storage.get(place(name));
    if (!sealed) return null;
    return vault.open(sealed).catch(() => null);
  },
  async set(name: string, text: string): Promise<void> {
    await storage.set(place(name), await vault.seal(text));
  },
  remove: (name: string): Promise<void> => storage.remove(place(name)),
};
