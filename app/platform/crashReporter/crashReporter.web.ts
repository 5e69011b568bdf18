import type { CrashReporter } from './types';

/** The browser's own console is where a developer looks. A crash on demand stops the scripts as a real one would. */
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
