import type { storage as phoneStorage } from './storage';

/** Browsers store texts of any length, without a delay. */
export const storage: typeof phoneStorage = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, text) => localStorage.setItem(key, text),
  async remove(...keys) {
    for (const key of keys) localStorage.removeItem(key);
  },
  keys: async () => Object.keys(localStorage),
};
