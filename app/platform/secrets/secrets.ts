import { storage } from '@/platform/storage/storage';
import { vault } from './vault';

const place = (name: string) => `@secret:${name}`;

/** Stores texts of any length, which only the app on this device can read. */
export const secrets = {
  /** `null` if there is no such text, or if the device can no longer decrypt it, for example after a move to a new phone. */
  async get(name: string): Promise<string | null> {
    // Prepares the key here because each start of the app reads a secret.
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
