import type { CrashReporter } from './types';

/** Writes to the browser's console, where developers look. `crash` throws an uncaught error, as a real crash would. */
export const crashReporter: CrashReporter = {
  log: (line) => console.debug(line),
  recordError: (error) => console.error(error),
  crash: () => {
    setTimeout(() => {
      throw new Error('Crash on demand');
    });
  },
  setUserId: async () => undefined,
  setAttribute: async () => undefined,
};
