import type { KeptRunning } from './types';

/** An iPhone gives the app a short while by itself, and no way to ask for more. */
export const keptRunning: KeptRunning = {
  begin: () => ({ report: () => undefined, end: () => undefined }),
  beginCall: () => () => undefined,
  expire: () => undefined,
  stop: async () => undefined,
};
