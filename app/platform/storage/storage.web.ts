import type { storage as phoneStorage } from './storage';

/** The browser keeps texts of any length, and answers at once. */
export const storage: typeof phoneStorage = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, text) => localStorage.setItem(key, text),
  async remove(...keys) {
    for (const key of keys) localStorage.removeItem(key);
  },
  keys: async () => Object.keys(localStorage),
};
